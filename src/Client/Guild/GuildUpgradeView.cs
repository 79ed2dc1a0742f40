using Vantor.Sys.Guild;
using Vantor.UI.Main;

namespace Vantor.UI.Guild;

/// <summary>The guild's next level: room for more members, paid from the treasury.</summary>
public sealed class GuildUpgradeView : UIBase_Panel
{
    /// <summary>Seconds between two levels: whoever taps twice wants one.</summary>
    private const double _pause = 0.6;

    private PlayerResourcesPanel playerResourcesPanel = null!;

    /// <summary>There is no higher level.</summary>
    private bool isMaxed;

    /// <summary>The treasury has held enough for each level since the screen was opened.</summary>
    private bool isCanUpgrade = true;

    /// <summary>Until then a tap was still meant for the last level.</summary>
    private double _nextAt;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildUpgradeView_prefab;

    /// <summary>The treasury holds enough for the guild's next level, and the player may decide on it.</summary>
    public static bool CanLevelUp() =>
        GuildSys.GetInstance() is { hasGuild: true, GuildData: { GuildMsgData: { } info } guild } && GuildSettingMgr.CheckIsMasterOrDeputy(guild.GuildRank)
        && SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildLevelInfoList.TryGetValue(info.Level + 1, out var next) && info.Money >= next.UpCost;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        playerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        Controls.OnClick("Button_Upgrade", OnUpgradeClick);
        this.HearResult(SysMessageTypes.SMT_Guild_UpgradeLevel, On_SMT_Guild_UpgradeLevel);
        Show();
    }

    private void OnUpgradeClick()
    {
        if (Time.Now < _nextAt)
        {
            return;
        }
        if (!isCanUpgrade)
        {
            Toast(GuildRefusals.Of((int)GuildRetCode.Msg_Error_Guild_Money_Not_Enough));
            return;
        }
        if (isMaxed)
        {
            Toast(SharedTexts.MaxLevel);
            return;
        }
        GuildSys.GetInstance().UpgradeLevel();
    }

    private void Show()
    {
        const int memberLimit = 80074;
        const int upgrade = 683040;
        playerResourcesPanel.ShowGuildCapital();
        if (GuildSys.GetInstance().GuildData?.GuildMsgData is not { } guild)
        {
            return;
        }
        var texts = GameStringMgr.GetInstance();
        var next = SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildLevelInfoList.GetValueOrDefault(guild.Level + 1);
        isMaxed = next == null;
        isCanUpgrade &= next == null || guild.Money >= next.UpCost;
        var room = GuildSettingMgr.GetRoom(guild.Level);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIcon((int)guild.WarFlagIndex + 1);
        Controls.Get<Label>("Text_CurLv").Text = $"{texts.GetLv()}{guild.Level}";
        Controls.Get<Label>("Text_NextLv").Text = $"{texts.GetLv()}{next?.Lv}";
        Controls.Get("Text_NextLv").SetActive(!isMaxed);
        Controls.Get("Image_Arrow").SetActive(!isMaxed);
        Controls.Get<Label>("Text_Count").Text = $"{Text(memberLimit)}{Colon}{room}" + (next == null ? "" : $" <color=#B8F05A>+{next.Member - room}</color>");
        Controls.Get("GO_Cost").SetActive(!isMaxed);
        Controls.Get<Label>("Text_UpCost").Text = $"{(guild.Money < next?.UpCost ? $"{guild.Money}".InRed() : guild.Money)}/{next?.UpCost}";
        Controls.Get("Button_Upgrade").SetCaption(Text(isMaxed ? SharedTexts.MaxLevel : upgrade));
        Controls.Get<Image>("Button_Upgrade").SetGrey(isMaxed || !isCanUpgrade);
    }

    private void On_SMT_Guild_UpgradeLevel(int Result)
    {
        if (Result != 0)
        {
            Toast(GuildRefusals.Of(Result));
            return;
        }
        _nextAt = Time.Now + _pause;
        Show();
    }
}
