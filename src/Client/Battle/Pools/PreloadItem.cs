namespace Vantor.Battle.Pools;

/// <summary>A kind of model to create before the battle needs it, and how many.</summary>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
