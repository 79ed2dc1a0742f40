namespace Vantor.Battle.Pools;

/// <summary>A model that a battle is going to need.</summary>
public readonly record struct PreloadItem(E_Entity eEntity, int tblID, int skinID = 0);
