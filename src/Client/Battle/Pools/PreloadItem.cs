namespace Vantor.Battle.Pools;

/// <summary>A kind of model to create before the battle needs it.</summary>
/// <param name="level">The level of a building. Other models look alike at all levels.</param>
/// <param name="preloadCnt">How many models to create.</param>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
