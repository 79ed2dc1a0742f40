namespace Vantor.Data.Scheme.Mgr;

/// <summary>What a guild can research.</summary>
public sealed class GuildSkillMgr
{
    public GuildSkillInfoList _GuildSkillInfoList = SchemeTable.Read<GuildSkillInfoList>();

    public GuildSkillInfo? GetGuildSkill(int Mark) => _GuildSkillInfoList._List.GetValueOrDefault(Mark);
}
