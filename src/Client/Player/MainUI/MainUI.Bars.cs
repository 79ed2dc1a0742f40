namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen that slides its bars away while the player handles a building or uses certain panels. The bars are the groups of buttons at
/// the edges of the screen. A request to hide or show them is stored until the next frame. Of several requests in a frame, the last one counts.
/// </content>
public sealed partial class MainUI
{
    /// <summary>Number of the skin's animation that slides the bars away.</summary>
    private const int _slideAwayAnimation = 45;

    /// <summary>The two bars at the bottom, which ignore touches while they are hidden.</summary>
    private CanvasGroup[] _bottomBars = [];

    /// <summary>The state of the bars. Not an id, despite the name.</summary>
    private Bars MoveFuncUIAnimationId = Bars.Visible;

    /// <summary>Whether to show the bars with the next frame; false hides them, null does nothing.</summary>
    private bool? FuncUIOpen;

    private enum Bars
    {
        /// <summary>The bars are visible. To hide them, the animation must first be created.</summary>
        Visible,
        Hidden,

        /// <summary>The bars are visible again after they were hidden. The animation still exists.</summary>
        ShownAgain,
    }

    private bool AreBarsHidden => MoveFuncUIAnimationId == Bars.Hidden;

    private void InitBars() => _bottomBars = [Controls.Get<CanvasGroup>("GO_BL"), Controls.Get<CanvasGroup>("GO_BR")];

    private void RegisterSysMsg_Bars()
    {
        this.Hear<int?>(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, On_SMT_PlayMoveBuildingUIAnimation);
        this.HearResult(SysMessageTypes.SMT_SetMainShadeBaseVisible, On_SMT_SetMainShadeBaseVisible);
    }

    /// <summary>Hides the bars for a panel that the player opens from the main screen.</summary>
    private static void HideButtonBars() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);

    /// <summary>Shows or hides the bars in the next frame.</summary>
    private void SetFuncUIVisible(bool visible)
    {
        foreach (var bar in _bottomBars)
        {
            bar.TakesTouches = visible;
        }
        FuncUIOpen = visible;
    }

    /// <param name="Result">1 to hide the bars, 0 to show them again.</param>
    /// <param name="aData">1 when a full-screen panel has covered the main screen, 0 when that panel closes, null for other panels.</param>
    private void On_SMT_PlayMoveBuildingUIAnimation(int Result, int? aData)
    {
        ShowBuildingButtonEnable = Result == 0;
        if (Result != 0)
        {
            _BuildingButtonMgr.CloseBuildingButton();
        }
        SetFuncUIVisible(Result != 1 && !MapCorner.HidesMainButtons);
        if (aData != null)
        {
            GO_Base.SetActive(aData == 0 && SceneController.CurView == E_ViewStatus.HOME); // the tips over the buildings
        }
    }

    /// <param name="Result">1 to dim the screen and hide the bars, 0 to show both normally.</param>
    private void On_SMT_SetMainShadeBaseVisible(int Result)
    {
        GO_ShadeBase.SetActive(Result == 1);
        SetFuncUIVisible(Result == 0);
    }

    /// <summary>Moves the tips with the camera, and shows or hides the bars as requested. Called every frame.</summary>
    private void BuildingUpdate()
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            if (!AreBarsHidden)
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
        if (!isShown && AreBarsHidden)
        {
            return;
        }
        if (!UIMgr.instance.GetMainUIVisible())
        {
            _UIAnimationGroupCtrl.Rewind(_slideAwayAnimation);
            MoveFuncUIAnimationId = Bars.Visible;
        }
        else if (isShown)
        {
            SlideBack();
        }
        else
        {
            SlideAway();
        }
    }

    private void SlideBack()
    {
        if (AreBarsHidden)
        {
            _UIAnimationGroupCtrl.PlayBackwards(_slideAwayAnimation);
            MoveFuncUIAnimationId = Bars.ShownAgain;
        }
    }

    private void SlideAway()
    {
        if (MoveFuncUIAnimationId == Bars.Visible)
        {
            _UIAnimationGroupCtrl.Play(_slideAwayAnimation, AutoKill: false); // creates the animation, and keeps it for the way back
        }
        else
        {
            _UIAnimationGroupCtrl.PlayForwards(_slideAwayAnimation);
        }
        MoveFuncUIAnimationId = Bars.Hidden;
    }
}
