using GuildTechMsg;

namespace Vantor.Sys.Guild;

/// <summary>The system for the technologies of the player's guild. Each technology has a slot with its level and state.</summary>
public sealed class GuildTechSys : Sys_Singleton<GuildTechSys>, ISubSys
{
    private MSG_RESP_TECH_LOAD? _GuildTechData;
    private MSG_NOTICE_SKILL_EFFECT? _SkillEffectData;

    /// <summary>Returns all technologies of the guild; null until they are loaded.</summary>
    public MSG_RESP_TECH_LOAD? GetGuildTechData() => _GuildTechData;

    /// <summary>Returns the technologies that help the members now; null until the server has sent them.</summary>
    public MSG_NOTICE_SKILL_EFFECT? GetSkillEffectData() => _SkillEffectData;

    /// <summary>Returns one of the guild's technologies by its id; null if it isn't loaded.</summary>
    public SLOTS? GetOperatorTechData(int skillMark) => _GuildTechData?.SlotsMap.GetValueOrDefault(skillMark);

    /// <summary>Whether a technology is being upgraded. The guild can only upgrade one at a time.</summary>
    public bool IsTechOnUpGrade() => _GuildTechData?.SlotsMap.Values.Any(static slot => slot.Status == SLOTS_STATUS.RtUpgrade) == true;

    /// <summary>Loads the technologies and posts <see cref="SysMessageTypes.SMT_GuildTech_Load"/>. Later changes arrive by themselves.</summary>
    public void RequestTech()
    {
        if (_GuildTechData is { RetCode: 0 })
        {
            Post(SysMessageTypes.SMT_GuildTech_Load);
            return;
        }
        Send(new MSG_REQUEST_TECH_LOAD());
    }

    /// <summary>Requests to unlock, use or upgrade a technology.</summary>
    public void RequestOperator(int SkillMark, OPERATOR_TYPE type) => SendOnce<MSG_RESP_TECH_OPERATOR>(new MSG_REQUEST_TECH_OPERATOR { Id = SkillMark, Type = type });

    /// <summary>Clears the technologies when the player joins a guild. They belong to another guild or are outdated.</summary>
    public void ClearTechs() => _GuildTechData = null;

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_TECH_LOAD.Parser, reply =>
        {
            _GuildTechData = reply;
            Post(SysMessageTypes.SMT_GuildTech_Load, reply.RetCode);
        });
        Hear(MSG_RESP_TECH_OPERATOR.Parser, ON_MSG_RESP_TECH_OPERATOR);
        Hear(MSG_NOTICE_SKILL_EFFECT.Parser, notice =>
        {
            _SkillEffectData = notice;
            Post(SysMessageTypes.SMT_GuildTech_Notice);
        });
        Hear(MSG_NOTICE_SLOTS_UPGRADE.Parser, ON_MSG_NOTICE_SLOTS_UPGRADE);
    }

    public void Clear()
    {
        _GuildTechData = null;
        _SkillEffectData = null;
    }

    private void ON_MSG_RESP_TECH_OPERATOR(MSG_RESP_TECH_OPERATOR reply)
    {
        if (_GuildTechData == null)
        {
            return;
        }
        if (reply.Slots != null)
        {
            _GuildTechData.SlotsMap[reply.Id] = reply.Slots;
        }
        Post(SysMessageTypes.SMT_GuildTech_Operator, reply.RetCode, reply.Id);
    }

    private void ON_MSG_NOTICE_SLOTS_UPGRADE(MSG_NOTICE_SLOTS_UPGRADE notice)
    {
        if (_GuildTechData == null)
        {
            return;
        }
        if (_GuildTechData.SlotsMap.ContainsKey(notice.Slots.Id))
        {
            _GuildTechData.SlotsMap[notice.Slots.Id] = notice.Slots;
        }
        Post(SysMessageTypes.SMT_GuildTech_SlotsUpGrade, 0, notice.Slots.Id);
    }
}
