using Vantor.Battle.Define;

namespace Vantor.Battle.Pools;

/// <summary>Models that a battle will need.</summary>
/// <param name="preloadCnt">How many are to wait when it begins.</param>
public readonly record struct PreloadItem(E_Entity eEntity, int level, int skinID, int preloadCnt);
