using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>A row with a guild's rank by power.</summary>
public sealed class RankPanel_GuildItem : RankRow
{
    /// <summary>Returns what the podium shows for a guild.</summary>
    public static RankPodium.Place Describe(RANK_GUILD_INFO guild)
    {
        const int englishText = 339015;
        const int chineseText = 339016;
        var language = (EM_LanguageType)guild.Language switch { EM_LanguageType.E_EN => Text(englishText), EM_LanguageType.E_ZHCN => Text(chineseText), _ => Placeholder };
        return new(NameOf(guild), $"{language} {MembersOf(guild)}", Shorten(guild.Power), Mark: FlagOf(guild));
    }

    public void InitGuildItem(RANK_GUILD_INFO guild)
    {
        const ulong noPlayer = 0; // a guild isn't a player whose details can be shown
        Show(noPlayer, PlaceOf(guild.Rank), NameOf(guild), guild.Language, guild.ChangedRank);
        Controls.Get<Label>("Text_Count").Text = MembersOf(guild);
        Controls.Get<Image>("Image_Flag").Sprite = FlagOf(guild);
        Controls.Get<Label>("Text_Combat").Text = Shorten(guild.Power);
    }

    internal static string NameOf(RANK_GUILD_INFO guild) => $"[{guild.ShortName}]{guild.Name}";

    internal static string MembersOf(RANK_GUILD_INFO guild) => $"{guild.Members}/{guild.MaxMembers}";

    private static Sprite? FlagOf(RANK_GUILD_INFO guild) => UIResourcesMgr.GetInstance().GetGuildFlagIcon((int)guild.WarFlagIndex + 1); // flags count from 0, their pictures from 1
}
