using Vantor.UI.Activity;

namespace Vantor.UI.MonsterSiege;

/// <summary>The panel that announces a siege or its next phase, and leads to the siege's tab in the event centre.</summary>
public sealed class MonsterSiegeTips : UIBase_Info
{
    private const int _monstersGatherText = 330020;

    /// <summary>Seconds until the panel closes.</summary>
    private float _closeTime = 30;

    public override bool LetsClicksPass => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeTips_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn", OnBtnClick);
        SysTimer.GetInstance().AddOneSecondTimer(CountDown);
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDown);
        base.OnClosed();
    }

    /// <summary>Shows that a siege is about to begin.</summary>
    /// <param name="openTime">Not used.</param>
    public void Init(long openTime) => Controls.Get<Label>("Text_Tips").Text = Text(_monstersGatherText);

    /// <summary>Shows that a phase of the siege has begun.</summary>
    /// <param name="phase">The phase, from 1 to 3.</param>
    public void Init(int phase)
    {
        const int siegeHasBegunText = 330009;
        const int lordsHaveJoinedText = 330011;
        const int lastPhaseText = 330010;
        if (phase switch { 1 => siegeHasBegunText, 2 => lordsHaveJoinedText, 3 => lastPhaseText, _ => 0 } is var text and not 0)
        {
            Controls.Get<Label>("Text_Tips").Text = Text(text);
        }
    }

    private static void OnBtnClick() => UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);

    private void CountDown(float seconds)
    {
        _closeTime -= seconds;
        if (_closeTime <= 0)
        {
            Close();
        }
    }
}
