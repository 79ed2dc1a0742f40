namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild technologies with their levels.</summary>
[Table("guildskill.txt")]
public sealed class GuildSkillInfoList
{
    /// <summary>Keyed by <see cref="GuildSkillInfo.Mark"/>.</summary>
    public Dictionary<int, GuildSkillInfo> _List;
}

/// <summary>A guild technology with all its levels.</summary>
public sealed class GuildSkillInfo
{
    /// <summary>Id of the technology.</summary>
    [RowId] public int Mark;
    [TextId] public int NameId;
    public List<GuildSkillLevelInfo> GuildSkillLevelInfoList;
}

/// <summary>The price and the effects of a technology at one level.</summary>
public sealed class GuildSkillLevelInfo
{
    [Unread] public int Skillid;
    public byte Lv;
    /// <summary>Level of the guild's research institute that the technology needs; 0 if any level is enough.</summary>
    public byte UnlockBuilding;
    [Unread] public List<int> UnlockSkill;
    /// <summary>Price of the upgrade to this level, paid from the guild's funds.</summary>
    public int UpCost;
    /// <summary>Price for using the technology, in merit, which players earn in the guild.</summary>
    public int UseCost;
    /// <summary>Seconds that the upgrade to this level takes.</summary>
    public int UpTime;
    public List<GuildSkillValue> GuildSkillValueList;
}

/// <summary>An effect of a technology.</summary>
public sealed class GuildSkillValue
{
    /// <summary>Strength of the effect in percent.</summary>
    public int Value;
    /// <summary>What the technology raises: the gold (1) or crystal (2) collected from buildings, the building speed (3), or the experience from building (4).</summary>
    public byte ValueType;
}
