using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The rules of guilds: what each rank may do, and which names and settings are valid.</summary>
public static partial class GuildSettingMgr
{
    /// <summary>Text id shown in place of the guild's language until one is chosen.</summary>
    public const int NoLanguageText = 150109;

    /// <summary>Text id that asks the player to choose the guild's language.</summary>
    public const int ChooseLanguageText = 92067;

    private const int _openToAll = 1;
    private const int _byApproval = 2;

    private static GuildInfo Rules => SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo;

    /// <summary>Whether a rank may manage the guild: its settings, technologies, applications and the ranks of members.</summary>
    public static bool CheckCanOperation(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER or EM_GuildRankType.E_OFFICIAL;

    public static bool CheckIsMasterOrDeputy(int rank) => (EM_GuildRankType)rank is EM_GuildRankType.E_MASTER or EM_GuildRankType.E_DEPUTY_MASTER;

    /// <summary>Returns how many members a guild of this level can have.</summary>
    public static int GetMaxMembers(int level) => Rules._GuildLevelInfoList.GetValueOrDefault(level)?.Member ?? 0;

    /// <summary>Whether the guild admits everyone at once. Other guilds review applications first.</summary>
    /// <param name="flag">The states of the guild, one bit for each <see cref="EM_GuildFlagType"/>.</param>
    public static bool IsOpenToAll(uint flag) => (flag & (1u << (int)EM_GuildFlagType.E_AUTO)) != 0;

    /// <summary>Returns the length of a text. Characters outside ASCII, such as Chinese ones, count twice.</summary>
    public static int CheckTextCount(string text) => text.Length + UITools.GetInstance().CheckStrChineseCount(text);

    /// <summary>Whether the names and the language are valid. If not, tells the player what is missing or wrong.</summary>
    /// <param name="language">Name of the language as shown on the screen.</param>
    public static bool CheckInputIsRight(string name, string shortName, string language)
    {
        const int noNameText = 80097;
        const int noShortNameText = 80093;
        const int tooShortText = 80084;
        const int minShortNameLength = 4;
        var problemText = (name, shortName) switch
        {
            ("", _) => noNameText,
            (_, "") => noShortNameText,
            _ when CheckTextCount(shortName) < minShortNameLength => tooShortText,
            _ when language == Text(NoLanguageText) => ChooseLanguageText,
            _ => 0,
        };
        if (problemText != 0)
        {
            Toast(problemText);
        }
        return problemText == 0;
    }

    /// <summary>Sends the settings that have changed. Asks the player first about a new name, which costs gems.</summary>
    /// <param name="language">Name of the language as shown on the screen.</param>
    /// <param name="warFlagIndex">Index of the picture that the guild has as its flag.</param>
    /// <param name="review">How new members join: 1 at once, 2 by approval, 0 for no change.</param>
    /// <param name="guild">The guild as it was when the player began to change the settings.</param>
    public static void ModifyGuildInfo(string name, string shortName, string language, uint warFlagIndex, string notice, int review, GUILD_INFO guild)
    {
        const int renameText = 92153;
        // The new values; empty for those that haven't changed.
        var mdfName = name == guild.Name ? "" : name;
        var mdfSName = shortName == guild.ShortName ? "" : shortName;
        var mdfLan = language == LanguageType.NameOf(guild.LanguageType) ? "" : language;
        var newNotice = notice == "" ? " " : notice; // the server would keep the old notice if it got an empty one
        var mdfNotice = notice == guild.Notice ? "" : newNotice;
        var oppositeReview = IsOpenToAll(guild.Flag) ? _byApproval : _openToAll;
        var isReviewChanged = review == oppositeReview;
        if (mdfName + mdfSName + mdfLan == "" && warFlagIndex == guild.WarFlagIndex && notice == guild.Notice && !isReviewChanged)
        {
            return;
        }
        if (mdfName + mdfSName == "")
        {
            Send();
            return;
        }
        var cost = Rules._GuildCreateCondition.RenameCost;
        if (PlayerSys.GetInstance().GetResource_Gemstone() < cost)
        {
            Toast(SharedTexts.NeedsGems);
            return;
        }
        // Asks whether the player agrees to the price in gems. A negative ResId is a type of resource.
        MessagePanelMgr.GetInstance().ShowInputPanel(StringId: -1, OnAnswered, titleTextId: renameText, ResId: -(int)ResourceType.RT_Gem, resCount: cost, isShow: false);

        void OnAnswered(bool isAgreed, string text)
        {
            if (isAgreed)
            {
                Send();
            }
        }

        void Send()
        {
            // The request always contains a flag. If the player hasn't changed it, another officer may have.
            var flag = warFlagIndex == guild.WarFlagIndex ? GuildSys.GetInstance().GuildData?.GuildMsgData?.WarFlagIndex ?? warFlagIndex : warFlagIndex;
            GuildSys.GetInstance().RequestModifyGuildInfo(mdfName, mdfSName, (int)LanguageType.GetType(mdfLan), flag, mdfNotice, review);
        }
    }
}
