namespace Vantor.UI.Build;

/// <summary>The numbers of the texts that name a building's values. For some of them, the icon has the same number.</summary>
internal static class BuildingTexts
{
    public const int Armour = 6040;
    public const int Attack = 6046;
    public const int AttackLabelledPower = 20001; // says "Power", but stands for the attack of some buildings
    public const int Cooldown = 6043;
    public const int CrystalStorage = 6014;
    public const int DamageType = 6017;
    public const int GarrisonAttack = 6062;
    public const int GarrisonHealth = 6063;
    public const int GoldStorage = 6013;
    public const int Health = 6045;
    public const int OutputPerHour = 6002;
    public const int Power = 6044; // what the building adds to the player's power
    public const int Range = 6053;

    // Labels for lines that don't show the gain from an upgrade. They have the same wording as CrystalStorage and GoldStorage.
    public const int CrystalStorageWithoutGain = 6019;
    public const int GoldStorageWithoutGain = 6018;

    public const int Targets = 6022;
}
