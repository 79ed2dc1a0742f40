namespace Vantor.UI.Account;

/// <summary>
/// A notice that is shown before the game starts: maintenance, an update, or news. Only the buttons of the notice can close it, not Escape.
/// </summary>
public sealed class AnnouncementPanel : UIBase_Info
{
    private const int _maintenanceEndsInText = 150104; // "Back in {0}"
    private const int _stillInMaintenanceText = 678123;

    private Action? OnCloseEvent;

    /// <summary>Whether the panel may close. False until the player clicks a button for closing, or the game calls <see cref="DoClose"/>.</summary>
    private bool CanClose;

    /// <summary>Whether closing the panel ends the game.</summary>
    private bool _CloseQuit;

    /// <summary>Whether the player has clicked the refresh button. If the maintenance continues, a message then says so.</summary>
    private bool _hasRefreshed;

    private string _UpdateUrl = "";
    private string _FBUrl = "";
    private TimeTextCtrl _Text_MaintainTime = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.AnnouncementPanel.Prefab.AnnouncementPanel_prefab;

    public override void OnCreate()
    {
        _Text_MaintainTime = Controls.Get("Text_MaintainTime").GetOrAddComponent<TimeTextCtrl>();
        _Text_MaintainTime.TimeOverEvent += PlateformInterface.GetInstance().GetPlateformInterface().ReloadAppConfig;
        Controls.OnClick("Btn_Close2", CloseByPlayer);
        Controls.OnClick("Button_Close", CloseByPlayer);
        Controls.OnClick("Button_Skip", CloseByPlayer);
        Controls.OnClick("Button_Update", () => App.OpenLink(_UpdateUrl));
        Controls.OnClick("Button_FB", () => App.OpenLink(_FBUrl));
        Controls.OnClick("Button_Refresh", () =>
        {
            _hasRefreshed = true;
            PlateformInterface.GetInstance().GetPlateformInterface().ReloadAppConfig();
        });
    }

    public override bool OnCloseQuery() => CanClose;

    /// <summary>Sets what is called when the player closes the notice and goes on to the game.</summary>
    public void SetOnCloseEvent(Action aAction) => OnCloseEvent = aAction;

    /// <param name="UpdateUrl">Address of the update. Its button is hidden if the address is empty.</param>
    /// <param name="FBUrl">Address of the page with the game's news. Its button is hidden if the address is empty.</param>
    /// <param name="CanSkip">Whether the game can be played without the update. Otherwise, closing the notice ends the game.</param>
    public void ShowUpdate(string UpdateUrl, string FBUrl, string Title, string Msg, bool CanSkip)
    {
        _CloseQuit = !CanSkip;
        _UpdateUrl = UpdateUrl;
        ShowGroup("GO_Update");
        Controls.Get("Button_Skip").SetActive(CanSkip);
        Controls.Get("Button_Update").SetActive(UpdateUrl != "");
        ShowContent(Title, Msg, FBUrl, seconds: 0);
    }

    /// <param name="FBUrl">Address of the page with the game's news. Its button is hidden if the address is empty.</param>
    /// <param name="CanClose">True shows one button, which closes the notice. False shows two: for leaving the game, and for loading the app configuration again.</param>
    /// <param name="TimeDown">Seconds until the app configuration is loaded again; 0 for no countdown.</param>
    /// <param name="CloseQuit">Whether closing the notice ends the game.</param>
    public void ShowAnnouncement(string Title, string Msg, string FBUrl, bool CanClose, float TimeDown, bool CloseQuit)
    {
        _CloseQuit = CloseQuit;
        ShowGroup(CanClose ? "GO_Close" : "GO_Announcement"); // the parameter, not the field
        ShowContent(Title, Msg, FBUrl, TimeDown);
        if (_hasRefreshed)
        {
            _hasRefreshed = false;
            UIMgr.instance.OpenPanel<MessageInfo>().ShowMessage(Text(_stillInMaintenanceText));
        }
    }

    /// <summary>Closes the panel without calling the callback set by <see cref="SetOnCloseEvent"/>.</summary>
    public void DoClose()
    {
        CanClose = true;
        Close();
    }

    /// <summary>Shows the buttons for one kind of notice, and hides the others.</summary>
    private void ShowGroup(string shown)
    {
        foreach (var group in (ReadOnlySpan<string>)["GO_Close", "GO_Update", "GO_Announcement"])
        {
            Controls.Get(group).SetActive(group == shown);
        }
    }

    private void ShowContent(string title, string message, string link, float seconds)
    {
        _FBUrl = link;
        Controls.Get("Button_FB").SetActive(link != "");
        _Text_MaintainTime.Owner.SetActive(seconds != 0);
        _Text_MaintainTime.ShowTime(seconds, styleTxt: Text(_maintenanceEndsInText), aType: TimeTextType.FullTime_Days);
        Controls.Get<Label>("TitleTxt").Text = title;
        Controls.Get<Label>("Text_Content").Text = message;
    }

    private void CloseByPlayer()
    {
        if (_CloseQuit)
        {
            Log.Info("OnBackConfirm 5"); // the player quits; the number tells on which screen
            App.Quit();
            return;
        }
        CanClose = true;
        OnCloseEvent?.Invoke();
        Close();
    }
}
