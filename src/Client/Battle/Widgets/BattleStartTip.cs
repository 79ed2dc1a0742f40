using System.Collections;

namespace Vantor.Battle.Widgets;

/// <summary>The word that begins the fight. It goes by itself.</summary>
public sealed class BattleStartTip : UIBase_Tips
{
    private const int _pop = 202;
    private const float _seconds = 1.1f;

    public BattleStartTip()
    {
        OpenAnimatonId = _pop;
        CloseAnimatonId = 3;
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleStartObj_prefab;

    /// <summary>Touches pass: heroes can be dropped at once.</summary>
    public override int NeedShowPanelBase() => 2;

    /// <summary>Told when it goes by itself.</summary>
    public event Action? ClosePanelEvent;

    public void PlayCountDownAnimate() => StartRoutine(Leave());

    public void ClosePanel()
    {
        ClosePanelEvent?.Invoke();
        Close();
    }

    private IEnumerator Leave()
    {
        yield return Wait.Seconds(_seconds);
        ClosePanel();
    }
}
