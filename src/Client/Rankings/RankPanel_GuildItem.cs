using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>A row with a guild's rank by power.</summary>
public sealed class RankPanel_GuildItem : RankRow
{
    /// <summary>Returns what the podium shows for a guild.</summary>
    public static RankPodium.Place Describe(RANK_GUILD_INFO guild)
    {
        // Unlike the rows, the podium doesn't name the language if it is traditional Chinese.
        var language = (EM_LanguageType)guild.Language == EM_LanguageType.E_TC ? Placeholder : LanguageOf(guild.Language);
        return new(NameOf(guild), $"{language} {MembersOf(guild)}", Shorten(guild.Power), Mark: UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.WarFlagIndex));
    }

    public void InitGuildItem(RANK_GUILD_INFO guild)
    {
        const ulong noPlayer = 0; // so that a click opens no player card
        Show(noPlayer, FormatRank(guild.Rank), NameOf(guild), guild.Language, guild.ChangedRank);
        Controls.Get<Label>("Text_Count").Text = MembersOf(guild);
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.WarFlagIndex);
        Controls.Get<Label>("Text_Combat").Text = Shorten(guild.Power);
    }

    internal static string NameOf(RANK_GUILD_INFO guild) => $"[{guild.ShortName}]{guild.Name}";

    /// <summary>Returns the present and the highest number of members, such as "12/30".</summary>
    internal static string MembersOf(RANK_GUILD_INFO guild) => $"{guild.Members}/{guild.MaxMembers}";
}
