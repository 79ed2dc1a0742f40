namespace Vantor.UI.Team;

/// <summary>A button for an action in a team.</summary>
public sealed class TeamOperationBtn : SkinPart
{
    private TeamBtnType _btnType;
    private Action? _onClick;

    /// <summary>Whether the button works. In a team dungeon, members can't be removed from the team.</summary>
    private bool IsEnabled => _btnType != TeamBtnType.Kicking || SceneController.CurView != E_ViewStatus.TEAM_DUNGEON;

    public TeamOperationBtn Init(TeamBtnType btnType, int textID, Action onClick)
    {
        _btnType = btnType;
        _onClick = onClick;
        Write("Button", Text(textID));
        Controls.Get<Image>("Button").SetGrey(!IsEnabled);
        return this;
    }

    /// <summary>Shows the number of applications or invitations to a team. Hides the button if there are none.</summary>
    public void RefreshNoticeNum(int noticeNum)
    {
        Owner.SetActive(noticeNum > 0);
        Controls.ShowCount("RedPoint", () => noticeNum);
    }

    protected override void Created() => Controls.OnClick("Button", OnBtnClick);

    private void OnBtnClick()
    {
        if (IsEnabled)
        {
            _onClick?.Invoke();
        }
    }

    private void Write(string control, string text) => Controls.Get(control).GetComponentInChildren<Label>(includeInactive: true)!.Text = text;
}
