namespace Vantor.UI.Main;

/// <summary>The menu below and the column of activities fold away.</summary>
public sealed class Folds : MainCorner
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

    /// <summary>The tutorial is about to point at something in there.</summary>
    private void On_SMT_Guide_OpenMenu(int Result)
    {
        const int menu = 1;
        const int activities = 2;
        if (Result == menu)
        {
            OpenMenu(true);
        }
        else if (Result == activities)
        {
            OpenActivity(true);
        }
    }

    /// <summary>A newcomer needs all that is there.</summary>
    private void OnButton_MenuClick()
    {
        if (PlayerSys.GetInstance().GetPlayerData().Level >= GlobalInfo.MainArrow)
        {
            OpenMenu(!GO_Menu.ActiveSelf);
        }
    }

    private void OnButton_GO_ActivityClick() => OpenActivity(!GO_Activity1.ActiveSelf);

    private void OpenMenu(bool open)
    {
        GO_Menu.SetActive(open);
        Point("Image_Button_Menu", open);
    }

    private void OpenActivity(bool open)
    {
        GO_Activity1.SetActive(open);
        Controls.Get("GO_Activity").SetActive(open);
        Point("Image_GO_Activity", open);
    }

    /// <summary>The arrow, which lies or stands, shows where the group would go.</summary>
    private void Point(string arrow, bool isOpen) => Controls.Get(arrow).Transform.LocalScale = isOpen ? Vector3.One : new Vector3(-1, -1, 1);
}
