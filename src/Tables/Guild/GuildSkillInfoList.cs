namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild technologies with their levels.</summary>
[Table("guildskill.txt")]
public sealed class GuildSkillInfoList
{
    /// <summary>Keyed by <see cref="GuildSkillInfo.Mark"/>.</summary>
    public Dictionary<int, GuildSkillInfo> _List;
}

public sealed class GuildSkillInfo
{
    [RowId] public int Mark;
    [TextId] public int NameId;
    public List<GuildSkillLevelInfo> GuildSkillLevelInfoList;
}

public sealed class GuildSkillLevelInfo
{
    public int Skillid;
    public byte Lv;
    public byte UnlockBuilding;
    public List<int> UnlockSkill;
    public int UpCost;
    public int UseCost;
    public int UpTime;
    public List<GuildSkillValue> GuildSkillValueList;
}

public sealed class GuildSkillValue
{
    public int Value;
    public byte ValueType;
}
