namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the heroes' equipment, with one row for each piece and level. The game has no equipment yet.</summary>
[Table("Equipment.txt")]
public sealed class EquipmentInfoList
{
    public Dictionary<int, EquipmentInfo> _List;
}

/// <summary>A piece of equipment at one level. Nothing uses these values yet.</summary>
public sealed class EquipmentInfo
{
    [RowId] public int Id;
    [TextId] public int NameId;
    [TextId] public int ExplainID;
    public int Icon;
    /// <summary>1 for all pieces. Other types aren't defined yet.</summary>
    public byte Type;
    /// <summary>Where the hero wears the piece: 1 head, 2 chest, 3 legs, 4 feet.</summary>
    public byte Part;
    /// <summary>The suit to which the piece belongs. Several pieces of a suit bring a bonus.</summary>
    public int SuitID;
    public byte Quality;
    /// <summary>Experience. It isn't defined yet whether the piece gives or needs it.</summary>
    public int Exp;
    public int Level;
    [Unread] public byte Upgrade;
    public int Hp;
    public int Atk;
    public int Armor;
    public int Hit;
    public int Dodge;
    public int Cooldown;
    public int Crit;
    public int Move;
    /// <summary>Power of the piece.</summary>
    public int ComPow;
    public byte Race;
    [Unread] public int RaceBouns;
    [Unread] public int RaceDescribe;
    [Unread] public int UnRaceBouns;
}
