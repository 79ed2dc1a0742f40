namespace Vantor.UI.Build;

/// <summary>What a level of the core brings: kind 1 a magic, 2 a building.</summary>
public readonly record struct CoreCrystalInfluenceInfo(int ObjectType, int ObjectId, int Num);
