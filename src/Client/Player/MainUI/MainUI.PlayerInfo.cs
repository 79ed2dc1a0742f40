using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using Vantor.Sys.Guide;
using Vantor.UI.Account;
using Vantor.UI.Hero;

namespace Vantor.UI.Main;

/// <content>The part of the main screen with the player's portrait, name, level and power.</content>
public sealed partial class MainUI
{
    private PlayerHeadCtrl _PlayerHeadCtrl = null!;
    private Label Text_Lv = null!;
    private Label Text_Power = null!;
    private Label Text_PlayerName = null!;

    private static PlayerData Player => PlayerSys.GetInstance().GetPlayerData();

    private void InitPlayerInfo()
    {
        _PlayerHeadCtrl = Controls.Get("PlayerHeadCtrl").AddComponent<PlayerHeadCtrl>();
        _PlayerHeadCtrl.OnHeadClickEvent += OnPlayerHeadCtrlClick;
        _PlayerHeadCtrl.Show();
        Controls.OnClick("Button_Power", OnButton_PowerClick);
        Controls.OnClick("Btn_Setting", () => Enter(Feature.Profile, AccountSettingPanel.Settings));
        Text_Lv = Controls.Get<Label>("Text_Lv");
        Text_Power = Controls.Get<Label>("Text_Power");
        Text_PlayerName = Controls.Get<Label>("Text_PlayerName");
        Text_Lv.Text = Player.Level.ToString();
        Text_PlayerName.Text = Label.Escape(Player.Name);
        ShowPower();
        SoundController.singleton.InitVolume(); // applies the stored volumes
    }

    private void RegisterSysMsg_PlayerInfo()
    {
        this.Hear(SysMessageTypes.SMT_PlayerLevelUpdate, On_SMT_PlayerLevelUpdate);
        this.Hear(SysMessageTypes.SMT_PlayerPowerUpdate, ShowPower);
        this.HearResult(SysMessageTypes.SMT_PlayerNameUpdate, On_SMT_PlayerNameUpdate);
        this.Hear(SysMessageTypes.SMT_PlayerFaceIdUpdate, () => _PlayerHeadCtrl.Show());
        this.Hear(SysMessageTypes.SMT_Player_UserIdChanged, SoundController.singleton.InitVolume);
    }

    private void ShowPower() => Text_Power.Text = (Player.PowerData?.Power ?? 0).ToString();

    private void On_SMT_PlayerLevelUpdate()
    {
        if (int.TryParse(Text_Lv.Text, out var shownLevel) && Player.Level > shownLevel)
        {
            UIMgr.instance.OpenPanel<AccountUpgradeTip>().Show(Player.Level, shownLevel);
        }
        RefreshFunctionOpen();
        Text_Lv.Text = Player.Level.ToString();
        _PlayerHeadCtrl.UpdateExp();
    }

    /// <param name="Result">0 on success, otherwise the server's reason for refusing the name.</param>
    private void On_SMT_PlayerNameUpdate(int Result)
    {
        Text_PlayerName.Text = Label.Escape(Player.Name);
        if (GuideSys.FirstShow) // the story asks for the name, and shows the reason itself
        {
            return;
        }
        Toast(Result == 0 ? Text(SharedTexts.Saved) : AccountSettingPanel.GetRefusalText(Result));
    }

    private void OnPlayerHeadCtrlClick()
    {
        if (UIMgr.instance.ClosingPause.IsOver) // the portrait is behind the button that closes screens
        {
            Enter(Feature.Profile);
        }
    }

    private void OnButton_PowerClick()
    {
        const int powerText = 87;
        const int raidPowerText = 88;
        const int showdownPowerText = 89;
        var text = Text(powerText, Text_Power.Text);
        if (IsOpen(Feature.Raids) && Player.PowerData is { RaidPower: > 0 } powers)
        {
            text += "\n" + Text(raidPowerText, powers.RaidPower.ToString());
        }
        if (IsOpen(Feature.Showdown) && ArenaSys.GetInstance().GetShowdownHeroList() is { } heroes && (uint)HeroAttributeShow.GetPowerSum_Self(heroes) is > 0 and var power)
        {
            text += "\n" + Text(showdownPowerText, UITools.GetInstance().ShowNumber(power));
        }
        MessagePanelMgr.GetInstance().ShowTip(text, Text_Power.Owner, OffectX: 1, OffsetY: 0, TipPivotX: 0, TipPivotY: 1);
    }
}
