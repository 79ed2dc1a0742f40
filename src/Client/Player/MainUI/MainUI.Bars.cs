namespace Vantor.UI.Main;

/// <summary>The bars slide away while a building is handled. Of several wishes in a frame the last one counts.</summary>
public sealed partial class MainUI
{
    private const int _slidingAway = 45;

    private CanvasGroup[] _bars = [];
    private Bars _areBars = Bars.AtRest;
    private bool? _wished;

    private enum Bars
    {
        /// <summary>In their place; the animation hasn't been made.</summary>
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

    /// <summary>For screens that the player opens from here.</summary>
    private static void HideBars() => SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);

    /// <summary>Touches pass or don't at once, the bars move with the next frame.</summary>
    private void SetFuncUIVisible(bool visible)
    {
        foreach (var bar in _bars)
        {
            bar.TakesTouches = visible;
        }
        _wished = visible;
    }

    /// <param name="Result">0 when the screen that has hidden the bars closes.</param>
    /// <param name="aData">0 or 1 shows or hides what floats over the buildings, too.</param>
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

    private void On_SMT_SetMainShadeBaseVisible(int Result)
    {
        GO_ShadeBase.SetActive(Result == 1);
        SetFuncUIVisible(Result == 0);
    }

    private void BuildingUpdate()
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            if (_areBars != Bars.Hidden && !GO_Base.ActiveSelf)
            {
                GO_Base.SetActive(true);
            }
            _BuildingTipMgr.RefreshTipPosition();
        }
        if (_wished is { } isShown)
        {
            _wished = null;
            MoveBars(isShown);
        }
    }

    private void MoveBars(bool isShown)
    {
        if (!UIMgr.instance.GetMainUIVisible())
        {
            _UIAnimationGroupCtrl.Rewind(_slidingAway);
            _areBars = Bars.AtRest;
        }
        else if (isShown && _areBars == Bars.Hidden)
        {
            _UIAnimationGroupCtrl.PlayBackwards(_slidingAway);
            _areBars = Bars.ShownAgain;
        }
        else if (!isShown && _areBars != Bars.Hidden)
        {
            if (_areBars == Bars.AtRest)
            {
                _UIAnimationGroupCtrl.Play(_slidingAway, AutoKill: false);
            }
            else
            {
                _UIAnimationGroupCtrl.PlayForwards(_slidingAway);
            }
            _areBars = Bars.Hidden;
        }
    }
}
