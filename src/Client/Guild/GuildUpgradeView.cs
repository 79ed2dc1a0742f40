using Vantor.Sys.Guild;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Guild;

/// <summary>The panel for raising the guild's level with the guild's funds.</summary>
public sealed class GuildUpgradeView : UIBase_Panel
{
    /// <summary>The guild's level when the panel was last updated.</summary>
    private int _level;

    /// <summary>Whether the guild has the highest level.</summary>
    private bool isMaxed;

    /// <summary>Whether the guild's funds are enough for the next level. Once false, it is only checked again when the panel is reopened.</summary>
    private bool isCanUpgrade = true;

    /// <summary>Begins with a new level, so that a double click doesn't buy two levels.</summary>
    private ClickPause _clickPause;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildUpgradeView_prefab;

    /// <summary>Whether the guild's funds are enough for its next level, and the player's rank allows buying it.</summary>
    public static bool CanPlayerBuyLevel() =>
        GuildSys.GetInstance() is { hasGuild: true, GuildData: { GuildMsgData: { } info } guild } && GuildSettingMgr.CheckIsMasterOrDeputy(guild.GuildRank)
        && SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildLevelInfoList.TryGetValue(info.Level + 1, out var next) && info.Money >= next.UpCost;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        Controls.OnClick("Button_Upgrade", OnUpgradeClick);
        this.HearResult(SysMessageTypes.SMT_Guild_UpgradeLevel, ShowUpgradeResult);
        this.Hear(SysMessageTypes.SMT_Guild_Modify_Notice, ShowNewLevel);
        Show();
    }

    private void OnUpgradeClick()
    {
        if (!_clickPause.IsOver)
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
        const int memberLimitText = 80074;
        const int nextLevelText = 683040;
        if (GuildSys.GetInstance().GuildData?.GuildMsgData is not { } guild)
        {
            return;
        }
        _level = guild.Level;
        var texts = GameStringMgr.GetInstance();
        var next = SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildLevelInfoList.GetValueOrDefault(guild.Level + 1);
        isMaxed = next == null;
        isCanUpgrade &= next == null || guild.Money >= next.UpCost;
        var maxMembers = GuildSettingMgr.GetMaxMembers(guild.Level);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.WarFlagIndex);
        Controls.Get<Label>("Text_CurLv").Text = $"{texts.GetLv()}{guild.Level}";
        Controls.Get<Label>("Text_NextLv").Text = $"{texts.GetLv()}{next?.Lv}";
        Controls.Get("Text_NextLv").SetActive(!isMaxed);
        Controls.Get("Image_Arrow").SetActive(!isMaxed);
        Controls.Get<Label>("Text_Count").Text = $"{Text(memberLimitText)}{Colon}{maxMembers}" + (next == null ? "" : $" <color=#B8F05A>+{next.Member - maxMembers}</color>");
        Controls.Get("GO_Cost").SetActive(!isMaxed);
        Controls.Get<Label>("Text_UpCost").Text = $"{(guild.Money < next?.UpCost ? $"{guild.Money}".InRed() : guild.Money)}/{next?.UpCost}";
        Controls.Get("Button_Upgrade").SetCaption(Text(isMaxed ? SharedTexts.MaxLevel : nextLevelText));
        Controls.Get<Image>("Button_Upgrade").SetGrey(isMaxed || !isCanUpgrade);
    }

    private void ShowUpgradeResult(int result)
    {
        if (result != 0)
        {
            Toast(GuildRefusals.Of(result));
            return;
        }
        _clickPause = ClickPause.Begin();
        Show();
    }

    /// <summary>Shows a level that another member has bought. Otherwise, the player would pay for the next one by mistake.</summary>
    private void ShowNewLevel()
    {
        if (GuildSys.GetInstance().GuildData?.GuildMsgData?.Level != _level)
        {
            ShowUpgradeResult(result: 0);
        }
    }
}
