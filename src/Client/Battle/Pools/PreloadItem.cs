namespace Vantor.Battle.Pools;

/// <summary>A model that a battle is going to need, and how many of it.</summary>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
