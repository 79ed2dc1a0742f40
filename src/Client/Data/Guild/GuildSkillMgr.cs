namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the guild's technologies.</summary>
public sealed class GuildSkillMgr
{
    public GuildSkillInfoList _GuildSkillInfoList = SchemeTable.Read<GuildSkillInfoList>();

    /// <summary>Returns a guild technology with all its levels, or null.</summary>
    /// <param name="Mark">Id of the technology.</param>
    public GuildSkillInfo? GetGuildSkill(int Mark) => _GuildSkillInfoList._List.GetValueOrDefault(Mark);
}
