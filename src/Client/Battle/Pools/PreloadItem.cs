namespace Vantor.Battle.Pools;

/// <summary>A model that is created before a battle begins. Its id is the key in the dictionaries with these records.</summary>
/// <param name="level">The level of a building. Other models look alike at all levels.</param>
/// <param name="skinID">0 for the usual look.</param>
/// <param name="preloadCnt">Number of copies.</param>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
