namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the spells for players in battle. The battle rules have no spells yet.</summary>
[Table("Magic.txt")]
public sealed class MagicInfoList
{
    [Unread] public List<MagicSlotInfo> _SlotList;
    /// <summary>Keyed by <see cref="MagicInfo.Mark"/>.</summary>
    public Dictionary<int, MagicInfo> _List;
}

/// <summary>A slot for a spell. Not used.</summary>
public sealed class MagicSlotInfo
{
    public int SlotId;
    [TextId] public int NameId;
    public int SlotType;
    public int Unlock;
    public int UnlockValue1;
    [Unread] public int UnlockTips;
}

/// <summary>A spell with all its levels.</summary>
public sealed class MagicInfo
{
    /// <summary>Id of the spell, the same at all its levels.</summary>
    [RowId] public int Mark;
    [TextId] public int NameId;
    /// <summary>1 for an attack spell; any other value for a defence spell.</summary>
    public int MagicType;
    [Unread] public int Tips1;
    [Unread] public int Tips2;
    [Unread] public int Tips3;
    /// <summary>1 if the spell strikes one place, 2 if it goes from one place to another.</summary>
    public int Action;
    /// <summary>Keyed by level.</summary>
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
    /// <summary>The level that the condition in <see cref="Unlock"/> requires.</summary>
    public int UnlockValue1;
    [Unread] public int UnlockValue2;
    [Unread] public int UnlockTips;
    [Unread] public int Effect;
    /// <summary>Text id of the description.</summary>
    [TextId] public int TextId;
    [Unread] public int UseCost;
    [Unread] public int UseCostValue;
    public int Lv;
    [Unread] public int Next;
    [Unread] public int UpCrystal;
    [Unread] public int UpGold;
    [Unread] public int UpTime;
    [Unread] public int TipsValue1;
    [Unread] public int TipsValue2;
    [Unread] public int TipsValue3;
    [Unread] public int Consumption;
    [Unread] public int Cooldown;
}
