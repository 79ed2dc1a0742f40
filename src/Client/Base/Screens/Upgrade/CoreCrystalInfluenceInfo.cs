namespace Vantor.UI.Build;

/// <summary>Something that a level of the core unlocks.</summary>
/// <param name="ObjectType">1 for a spell, 2 for a building.</param>
/// <param name="ObjectId">Id of the spell, or the kind of the building.</param>
/// <param name="Num">How many buildings of this kind the player can have from this level on. Not used for spells.</param>
public readonly record struct CoreCrystalInfluenceInfo(int ObjectType, int ObjectId, int Num);
