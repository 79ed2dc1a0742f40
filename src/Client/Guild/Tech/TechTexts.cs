using Assets.Scripts.Sys.Guild;
using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>Texts about the guild's technologies.</summary>
internal static class TechTexts
{
    /// <summary>Text id: the guild can only upgrade one technology at a time.</summary>
    public const int OneAtATimeText = 689035;

    /// <summary>This number plus a <see cref="GuildSkillValue.ValueType"/> is the id of the type's name, and of the type's icon.</summary>
    private const int _kindOffset = 689020;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    /// <summary>Returns the name of a technology. If the table doesn't have it, returns its description, whose text id is the technology's id.</summary>
    public static string NameOf(int tech) => Text(SchemeMgr.singleton.GetGuildSkillMgr().GetGuildSkill(tech)?.NameId ?? tech);

    /// <summary>Returns a level of a technology, counted from 1; null if there is none.</summary>
    public static GuildSkillLevelInfo? LevelOf(int tech, int level) =>
        SchemeMgr.singleton.GetGuildSkillMgr().GetGuildSkill(tech)?.GuildSkillLevelInfoList.ElementAtOrDefault(level - 1);

    public static string FormatLevel(int level) => Texts.GetLv() + level;

    /// <summary>Returns the name of a kind of value, such as "Gold".</summary>
    private static string NameOfKind(long kind) => Text(_kindOffset + (int)kind);

    /// <summary>Returns a line with a value and its increase at the next level, in the form "label:value:icon".</summary>
    /// <param name="more">The increase in percent; 0 for none.</param>
    public static string DescribeValue(GuildSkillValue value, int more) =>
        $"{NameOfKind(value.ValueType)}:+{value.Value}%{(more > 0 ? $"     <color=#75F297>+{more}%</color>" : "")}:{_kindOffset + value.ValueType}";

    /// <summary>Returns what a current effect brings, such as "Gold +10%".</summary>
    public static string Describe(SKILL_EFFECT effect) => string.Join("  ", effect.Params.Chunk(2).Select(static part => $"{NameOfKind(part[0])} +{part[1]}%"));

    /// <param name="instituteLevel">Required level of the research institute; 0 for any, which is shown as 1.</param>
    public static string DescribeNeededInstitute(int instituteLevel)
    {
        const int needsInstituteText = 689031;
        return Text(needsInstituteText, FormatLevel(Math.Max(instituteLevel, 1)));
    }

    /// <summary>Returns what a locked technology still needs, or that it can be unlocked.</summary>
    /// <param name="slot">The technology. While it is locked, SkillLv is the level that it gets when it is unlocked.</param>
    public static string DescribeLock(SLOTS slot)
    {
        const int canBeUnlockedText = 689041;
        var neededLevel = LevelOf(slot.Id, slot.SkillLv)?.UnlockBuilding ?? 1;
        return GuildBuildingSys.GetInstance().GetInstituteLevel() < neededLevel ? DescribeNeededInstitute(neededLevel) : Text(canBeUnlockedText);
    }

    /// <summary>Returns the message for a refused technology request.</summary>
    /// <param name="slot">The technology; an empty slot if the list of technologies was refused.</param>
    /// <param name="type">What was requested: to unlock, upgrade or use the technology; OtNone for the list.</param>
    public static string DescribeRefusal(GuildTechRetCode code, SLOTS slot, OPERATOR_TYPE type)
    {
        const int lacksMeritText = 689036;
        const int lacksFundsText = 80071;
        return code switch
        {
            // Despite the name, the level of the research institute is too low, not that of the core.
            GuildTechRetCode.Msg_Error_GuildTech_CoreLvLimited => DescribeNeededInstitute(LevelOf(slot.Id, type == OPERATOR_TYPE.OtUnlock ? slot.SkillLv : slot.SkillLv + 1)!.UnlockBuilding),
            GuildTechRetCode.Msg_Error_GuildTech_ConcurrentCountLimit => Text(OneAtATimeText),
            GuildTechRetCode.Msg_Error_GuildTech_MoneyNotEnough => Text(type == OPERATOR_TYPE.OtUse ? lacksMeritText : lacksFundsText),
            GuildTechRetCode.Msg_Error_GuildTech_NoPermission => Text(SharedTexts.RankTooLow),
            _ => MessagePanelMgr.GetRefusalText((int)code),
        };
    }
}
