namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the spells that a player can cast in battle, and of the slots that hold them.</summary>
[Table("Magic.txt")]
public sealed class MagicInfoList
{
    public List<MagicSlotInfo> _SlotList;
    /// <summary>Keyed by <see cref="MagicInfo.Mark"/>.</summary>
    public Dictionary<int, MagicInfo> _List;
}

public sealed class MagicSlotInfo
{
    public int SlotId;
    [TextId] public int NameId;
    public int SlotType;
    public int Unlock;
    public int UnlockValue1;
    public int UnlockTips;
}

public sealed class MagicInfo
{
    [RowId] public int Mark;
    [TextId] public int NameId;
    /// <summary>1 for an attack spell; any other value for a defence spell.</summary>
    public int MagicType;
    public int Tips1;
    public int Tips2;
    public int Tips3;
    public int Action;
    public Dictionary<int, MagicLevelInfo> MagicLevelInfoList;
}

/// <summary>The values of a spell at one level.</summary>
public sealed class MagicLevelInfo
{
    /// <summary>Id of the spell, the same at all its levels.</summary>
    public int Mark;
    /// <summary>Id of the spell at this level.</summary>
    public int Magicid;
    /// <summary>The type of condition that unlocks the level; 1 requires a level of the core.</summary>
    public int Unlock;
    public int UnlockValue1;
    public int UnlockValue2;
    public int UnlockTips;
    public int Effect;
    [TextId] public int TextId;
    public int UseCost;
    public int UseCostValue;
    public int Lv;
    public int Next;
    public int UpCrystal;
    public int UpGold;
    public int UpTime;
    public int TipsValue1;
    public int TipsValue2;
    public int TipsValue3;
    public int Consumption;
    public int Cooldown;
}
