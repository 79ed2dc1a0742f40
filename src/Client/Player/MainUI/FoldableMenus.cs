namespace Vantor.UI.Main;

/// <summary>Folds and unfolds two parts of the main screen: the menu at the bottom, and the buttons for events and offers.</summary>
public sealed class FoldableMenus : MainCorner
{
    private SceneObject GO_Menu = null!;
    private SceneObject GO_Activity1 = null!;

    protected override void Created()
    {
        InitMenu();
        RegisterSysMsg_Menu();
    }

    private void InitMenu()
    {
        GO_Menu = Controls.Get("GO_Menu");
        GO_Activity1 = Controls.Get("GO_Activity1");
        Controls.OnClick("Button_Menu", OnButton_MenuClick);
        Controls.OnClick("Button_GO_Activity", OnButton_GO_ActivityClick);
    }

    private void RegisterSysMsg_Menu() => this.HearResult(SysMessageTypes.SMT_Guide_OpenMenu, On_SMT_Guide_OpenMenu);

    /// <summary>Unfolds the menu, or the buttons for events and offers, while the tutorial points at one of their buttons.</summary>
    private void On_SMT_Guide_OpenMenu(int Result)
    {
        const int openMenu = 1;
        const int openEvents = 2;
        if (Result == openMenu)
        {
            OpenMenu(true);
        }
        else if (Result == openEvents)
        {
            OpenActivity(true);
        }
    }

    /// <summary>Folds or unfolds the menu. Does nothing at low levels, because new players need all buttons of the menu.</summary>
    private void OnButton_MenuClick()
    {
        if (PlayerSys.GetInstance().GetPlayerData().Level >= GlobalInfo.MainArrow) // the lowest level at which the menu can be folded
        {
            OpenMenu(!GO_Menu.ActiveSelf);
        }
    }

    private void OnButton_GO_ActivityClick() => OpenActivity(!GO_Activity1.ActiveSelf);

    private void OpenMenu(bool open)
    {
        GO_Menu.SetActive(open);
        TurnArrow("Image_Button_Menu", open);
    }

    private void OpenActivity(bool open)
    {
        GO_Activity1.SetActive(open); // the buttons of events and special offers
        Controls.Get("GO_Activity").SetActive(open); // the buttons of the event centre and the mall
        TurnArrow("Image_GO_Activity", open);
    }

    /// <summary>Shows the arrow of an open menu as in the skin, and that of a folded menu in the opposite direction.</summary>
    private void TurnArrow(string arrow, bool isOpen) => Controls.Get(arrow).Transform.LocalScale = isOpen ? Vector3.One : new Vector3(-1, -1, 1);
}
