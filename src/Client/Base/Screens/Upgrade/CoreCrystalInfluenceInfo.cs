namespace Vantor.UI.Build;

/// <summary>Something that a level of the core unlocks. The type is 1 for a magic, 2 for a building.</summary>
public readonly record struct CoreCrystalInfluenceInfo(int ObjectType, int ObjectId, int Num);
