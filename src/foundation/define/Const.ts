export * from './const/BundleName';
export * from './const/Def';
export * from './const/kinds';
export * from './const/Mp3Key';
export * from './const/Res';
export * from './const/tuning';
