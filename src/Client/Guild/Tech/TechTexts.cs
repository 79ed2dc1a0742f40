using Assets.Scripts.Sys.Guild;
using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>Words about the guild's technologies.</summary>
internal static class TechTexts
{
    public const int OneAtATime = 689035;

    /// <summary>The text with the name of the first kind of value. The icon of a kind has the same number.</summary>
    private const int _kinds = 689020;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    public static string NameOf(int tech) => Text(SchemeMgr.singleton.GetGuildSkillMgr().GetGuildSkill(tech)?.NameId ?? tech);

    /// <summary>The technology's level from 1 on, or null.</summary>
    public static GuildSkillLevelInfo? LevelOf(int tech, int level) =>
        SchemeMgr.singleton.GetGuildSkillMgr().GetGuildSkill(tech)?.GuildSkillLevelInfoList.ElementAtOrDefault(level - 1);

    public static string Level(int level) => Texts.GetLv() + level;

    public static string KindOf(long kind) => Text(_kinds + (int)kind);

    /// <summary>What a level brings, and how much more the next one: a line for the rows that buildings have, too.</summary>
    public static string Line(GuildSkillValue value, int more) =>
        $"{KindOf(value.ValueType)}:+{value.Value}%{(more > 0 ? $"     <color=#75F297>+{more}%</color>" : "")}:{_kinds + value.ValueType}";

    /// <summary>What an effect in force brings, such as "Gold +10%".</summary>
    public static string Describe(SKILL_EFFECT effect) => string.Join("  ", effect.Params.Chunk(2).Select(static part => $"{KindOf(part[0])} +{part[1]}%"));

    /// <param name="institute">0 for a new one, over which the player reads that it has level 1.</param>
    public static string Needs(int institute)
    {
        const int needsInstitute = 689031;
        return Text(needsInstitute, Level(Math.Max(institute, 1)));
    }

    /// <summary>What a technology that nobody has unlocked yet still needs, if anything.</summary>
    public static string WhyLocked(SLOTS slot)
    {
        const int canBeUnlocked = 689041;
        var institute = LevelOf(slot.Id, slot.SkillLv)?.UnlockBuilding ?? 1;
        return GuildBuildingSys.GetInstance().GetInstituteLevel() < institute ? Needs(institute) : Text(canBeUnlocked);
    }

    /// <summary>Why the server has refused what was asked for a technology.</summary>
    public static string Explain(GuildTechRetCode code, SLOTS slot, OPERATOR_TYPE type)
    {
        const int lacksMerit = 689036;
        const int lacksFunds = 80071;
        return code switch
        {
            GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited => Needs(LevelOf(slot.Id, type == OPERATOR_TYPE.OtUnlock ? slot.SkillLv : slot.SkillLv + 1)!.UnlockBuilding),
            GuildTechRetCode.Msg_Error_GuildTech_ConcurrentCountLimit => Text(OneAtATime),
            GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough => Text(type == OPERATOR_TYPE.OtUse ? lacksMerit : lacksFunds),
            GuildTechRetCode.Msg_Error_GuildTech_NoPermission => Text(SharedTexts.RankTooLow),
            _ => MessagePanelMgr.Refusal((int)code),
        };
    }
}
