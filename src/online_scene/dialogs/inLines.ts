/** How long a skill works and what it does stand below each other. */
export const inLines = (description: string): string => description.replaceAll(/[，：]/g, '\n');
