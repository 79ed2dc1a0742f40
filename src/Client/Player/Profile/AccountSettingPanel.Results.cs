using Vantor.Sys.Arena;
using Vantor.Sys.Guild;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Guild;

namespace Vantor.UI.Account;

/// <content>The part of the panel with the player's guild and arena results.</content>
public sealed partial class AccountSettingPanel
{
    private void ShowGuild()
    {
        var guilds = GuildSys.GetInstance();
        var guild = guilds.hasGuild ? guilds.GuildData?.GuildMsgData : null;
        Controls.Get("Button_Flag").SetActive(guilds.hasGuild);
        Controls.Get("Button_Flag").AddComponent<Button_Flag>().Show();
        Controls.Get("Image_Guild_Flag").SetActive(!guilds.hasGuild); // a placeholder for the guild's flag
        Controls.Get("Text_GuildShort").SetActive(guild != null);
        Controls.Get("Text_RankName").SetActive(guild != null);
        Write("Text_GuildName", guilds.hasGuild ? Label.Escape(guild?.Name ?? "") : Text(SharedTexts.NoGuild));
        Write("Text_GuildShort", guild == null ? "" : Label.Escape($"[{guild.ShortName}]"));
        Write("Text_RankName", guild == null ? "" : Label.Escape(LanguageType.GetPositionName().ElementAtOrDefault(guilds.GuildData!.GuildRank - 1) ?? ""));
    }

    /// <summary>Shows the player's tier, points, and highest points of this season, in raids or in the Peak Arena.</summary>
    private void ShowArena()
    {
        var arena = ArenaTiers.Arena; // the Peak Arena if it is open to the player, otherwise raids
        Write("Text_AreanPoint", ArenaSys.GetInstance().GetPoint(arena).ToString());
        Write("Text_AreanPoint_Max", ArenaSys.MaxPointsOf(arena).ToString());
        var classId = ArenaSys.GetInstance().GetClassId2();
        Controls.Get<Image>("Image_ArenaRnak").Sprite = ArenaTiers.GetBadge(classId);
    }
}
