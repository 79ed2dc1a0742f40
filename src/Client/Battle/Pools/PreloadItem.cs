namespace Vantor.Battle.Pools;

/// <summary>How many copies of a model to create before the battle needs them.</summary>
/// <param name="level">The level of a building. Other models look alike at all levels.</param>
/// <param name="skinID">0 for the usual look.</param>
/// <param name="preloadCnt">Number of copies.</param>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
