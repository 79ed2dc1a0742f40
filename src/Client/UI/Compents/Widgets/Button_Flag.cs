using Vantor.Sys.Guild;

namespace Vantor.UI.Compents;

/// <summary>A button with a guild's flag.</summary>
public sealed class Button_Flag : SkinPart
{
    private Image image_Icon => Controls.Get<Image>("Image_Icon");

    public void SetFlagIcon(int flagId)
    {
        image_Icon.Owner.SetActive(true);
        image_Icon.Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIcon(flagId);
    }

    /// <summary>Shows the flag of the player's own guild, or no flag without a guild.</summary>
    public void Show()
    {
        var guilds = GuildSys.GetInstance();
        if (!guilds.hasGuild)
        {
            image_Icon.Owner.SetActive(false);
        }
        else if (guilds.GuildData?.GuildMsgData is { } guild)
        {
            SetFlagIcon((int)guild.WarFlagIndex + 1); // the index counts from 0, the pictures from 1
        }
    }
}
