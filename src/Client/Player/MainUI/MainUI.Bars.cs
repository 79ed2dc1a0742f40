namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen that slides its bars away while the player handles a building. Of several requests in a frame, the last
/// one counts.
/// </content>
public sealed partial class MainUI
{
    private const int _slideAwayAnimation = 45;

    private CanvasGroup[] _bars = [];

    /// <summary>State of the bars; not the id of an animation.</summary>
    private Bars MoveFuncUIAnimationId = Bars.AtRest;

    /// <summary>Whether the bars are to be shown or hidden with the next frame; null for no change.</summary>
    private bool? FuncUIOpen;

    private enum Bars
    {
        /// <summary>The bars are in their place, and the animation hasn't been created.</summary>
        AtRest,
        Hidden,
        ShownAgain,
    }

    private void InitBars() => _bars = [Controls.Get<CanvasGroup>("GO_BL"), Controls.Get<CanvasGroup>("GO_BR")];

    private void RegisterSysMsg_Bars()
    {
        this.Hear<int?>(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, On_SMT_PlayMoveBuildingUIAnimation);
        this.HearResult(SysMessageTypes.SMT_SetMainShadeBaseVisible, On_SMT_SetMainShadeBaseVisible);
    }

    /// <summary>Hides the bars for a panel that the player opens from the main screen.</summary>
    private static void HideBars() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);

    /// <summary>Shows or hides the bars. They accept or ignore touches at once, and move with the next frame.</summary>
    private void SetFuncUIVisible(bool visible)
    {
        foreach (var bar in _bars)
        {
            bar.TakesTouches = visible;
        }
        FuncUIOpen = visible;
    }

    /// <param name="Result">
    /// 1 to hide the bars, 0 to show them again. Other numbers, which nothing sends at present, show the bars but not the buttons of a selected building.
    /// </param>
    /// <param name="aData">1 to also hide the tips over the buildings, 0 to show them again; null for no change.</param>
    private void On_SMT_PlayMoveBuildingUIAnimation(int Result, int? aData)
    {
        ShowBuildingButtonEnable = Result == 0;
        if (Result != 0)
        {
            _BuildingButtonMgr.CloseBuildingButton();
        }
        SetFuncUIVisible(Result != 1);
        if (aData is { } isHidden)
        {
            GO_Base.SetActive(isHidden == 0 && SceneController.CurView == E_ViewStatus.HOME);
        }
    }

    /// <param name="Result">1 to dim the screen and hide the bars, 0 to show both normally.</param>
    private void On_SMT_SetMainShadeBaseVisible(int Result)
    {
        GO_ShadeBase.SetActive(Result == 1);
        SetFuncUIVisible(Result == 0);
    }

    /// <summary>Moves the tips over the buildings with the camera, and starts a requested animation of the bars. Called every frame.</summary>
    private void BuildingUpdate()
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            if (MoveFuncUIAnimationId != Bars.Hidden && !GO_Base.ActiveSelf)
            {
                GO_Base.SetActive(true);
            }
            _BuildingTipMgr.RefreshTipPosition();
        }
        if (FuncUIOpen is { } isShown)
        {
            FuncUIOpen = null;
            MoveBars(isShown);
        }
    }

    /// <summary>Slides the bars away or back. While the main screen is hidden, puts them back without an animation.</summary>
    private void MoveBars(bool isShown)
    {
        if (!isShown && MoveFuncUIAnimationId == Bars.Hidden)
        {
            return;
        }
        if (!UIMgr.instance.GetMainUIVisible())
        {
            _UIAnimationGroupCtrl.Rewind(_slideAwayAnimation);
            MoveFuncUIAnimationId = Bars.AtRest;
        }
        else if (MoveFuncUIAnimationId == Bars.Hidden)
        {
            _UIAnimationGroupCtrl.PlayBackwards(_slideAwayAnimation);
            MoveFuncUIAnimationId = Bars.ShownAgain;
        }
        else if (!isShown)
        {
            if (MoveFuncUIAnimationId == Bars.AtRest)
            {
                _UIAnimationGroupCtrl.Play(_slideAwayAnimation, AutoKill: false);
            }
            else
            {
                _UIAnimationGroupCtrl.PlayForwards(_slideAwayAnimation);
            }
            MoveFuncUIAnimationId = Bars.Hidden;
        }
    }
}
