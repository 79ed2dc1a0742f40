using System.Collections;

namespace Vantor.Battle.Widgets;

/// <summary>The tip with a word that announces the beginning of the battle.</summary>
public sealed class BattleStartTip : UIBase_Tips
{
    // Numbers of the animations with which the tip appears and disappears.
    private const int _popAnimation = 202;
    private const int _closeAnimation = 3;
    private const float _showSeconds = 1.1f;

    public BattleStartTip()
    {
        OpenAnimatonId = _popAnimation;
        CloseAnimatonId = _closeAnimation;
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleStartObj_prefab;

    /// <summary>Lets clicks through to the battle, so that heroes can be sent at once.</summary>
    public override int NeedShowPanelBase() => NoBackground;

    /// <summary>Raised when the tip closes by itself.</summary>
    public event Action? ClosePanelEvent;

    /// <summary>Closes the tip after a second.</summary>
    public void PlayCountDownAnimate() => StartRoutine(CloseAfterDelay());

    public void ClosePanel()
    {
        ClosePanelEvent?.Invoke();
        Close();
    }

    private IEnumerator CloseAfterDelay()
    {
        yield return Wait.Seconds(_showSeconds);
        ClosePanel();
    }
}
