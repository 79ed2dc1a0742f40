using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The guild's next level: room for more members, paid from the treasury.</summary>
public sealed class GuildUpgradeView : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildUpgradeView_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Upgrade", OnUpgradeClick);
        this.Hear(SysMessageTypes.SMT_Guild_UpgradeLevel, On_SMT_Guild_UpgradeLevel);
        this.Hear(SysMessageTypes.SMT_Guild_Modify_Notice, Show);
        Show();
    }

    private static void OnUpgradeClick()
    {
        if (GuildSettingMgr.CanLevelUp())
        {
            GuildSys.GetInstance().UpgradeLevel();
            return;
        }
        Toast(GuildSettingMgr.GetRefusal(GuildRetCode.Msg_Error_Guild_Money_Not_Enough));
    }

    private void Show()
    {
        const int memberLimit = 80074;
        if (GuildSys.GetInstance().GuildData?.GuildMsgData is not { } guild)
        {
            return;
        }
        var texts = GameStringMgr.GetInstance();
        var next = SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildLevelInfoList.GetValueOrDefault(guild.Level + 1);
        var room = GuildSettingMgr.GetRoom(guild.Level);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIcon((int)guild.WarFlagIndex + 1);
        Controls.Get<Label>("Text_CurLv").Text = $"{texts.GetLv()}{guild.Level}";
        Controls.Get<Label>("Text_NextLv").Text = next == null ? Text(SharedTexts.MaxLevel) : $"{texts.GetLv()}{guild.Level + 1}";
        Controls.Get<Label>("Text_Count").Text = $"{Text(memberLimit)}{Colon}{room}" + (next == null ? "" : $" <color=#B8F05A>+{next.Member - room}</color>");
        Controls.Get("GO_Cost").SetActive(next != null);
        Controls.Get<Label>("Text_UpCost").Text = $"{(guild.Money < next?.UpCost ? $"{guild.Money}".InRed() : guild.Money)}/{next?.UpCost}";
        Controls.Get("Button_Upgrade").SetActive(next != null);
        Controls.Get<Image>("Button_Upgrade").SetGrey(!GuildSettingMgr.CanLevelUp());
    }

    private void On_SMT_Guild_UpgradeLevel(int Result, object? aData)
    {
        if (Result != 0)
        {
            Toast(GuildSettingMgr.GetRefusal((GuildRetCode)Result));
        }
        Show();
    }
}
