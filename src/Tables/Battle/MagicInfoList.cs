namespace Vantor.Data.Scheme.Info;

/// <summary>The spells that a player casts in battle, and the slots that hold them.</summary>
[Table("Magic.txt")]
public sealed class MagicInfoList
{
    public List<MagicSlotInfo> _SlotList;
    /// <summary>By <see cref="MagicInfo.Mark"/>.</summary>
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
    /// <summary>1 for attack, anything else for defence.</summary>
    public int MagicType;
    public int Tips1;
    public int Tips2;
    public int Tips3;
    public int Action;
    public Dictionary<int, MagicLevelInfo> MagicLevelInfoList;
}

/// <summary>A spell at one of its levels.</summary>
public sealed class MagicLevelInfo
{
    /// <summary>The spell.</summary>
    public int Mark;
    /// <summary>The spell at this level.</summary>
    public int Magicid;
    /// <summary>The kind of condition; 1 asks for a level of the core.</summary>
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
