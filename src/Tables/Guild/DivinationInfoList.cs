namespace Vantor.Data.Scheme.Info;

/// <summary>The cards of the guild's divination and what each gives.</summary>
[Table("divination.txt")]
public sealed class DivinationInfoList
{
    public Dictionary<int, DivinationInfo> _List;
}

public sealed class DivinationInfo
{
    [RowId] public int CardId;
    /// <summary>The picture of a hero.</summary>
    [RowOf(typeof(HeroInfoList))] public int Icon;
    public byte Quality;
    [TextId] public int Desc1;
    [TextId] public int Desc2;
    public List<QuestReward> Reward;
    public List<QuestReward> Res;
    public List<QuestReward> GuildRes;
}
