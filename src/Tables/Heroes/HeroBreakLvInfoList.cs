namespace Vantor.Data.Scheme.Info;

/// <summary>The break levels of each hero: cost, gains and talents.</summary>
[Table("BreakLv.txt")]
public sealed class HeroBreakLvInfoList
{
    /// <summary>By hero id.</summary>
    public Dictionary<int, BreakLvInfoList> _List;
}

public sealed class BreakLvInfoList
{
    /// <summary>By break level.</summary>
    public Dictionary<int, BreakLvInfo> _List;
}

public sealed class BreakLvInfo
{
    public int TalentPowC;
    public int AtkAdd;
    public int ArmorAdd;
    public int HpAdd;
    public List<BreakLvResInfo> UnLockResList;
    public List<BreakLvItemInfo> UnLockItemList;
    public List<BreakTalentItem> TalentList;
    public int LockTalent;
}

public sealed class BreakLvResInfo
{
    public byte ResourceType;
    public int Num;
}

public sealed class BreakLvItemInfo
{
    [ItemId] public int ItemId;
    public int ItemNum;
}

public sealed class BreakTalentItem
{
    [RowOf(typeof(SkillInfoList))] public int TalentId;
    public byte TalentType;
    public bool ShowFlag;
}
