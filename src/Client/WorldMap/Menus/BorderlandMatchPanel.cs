using Vantor.Sys.WorldMap;

namespace Vantor.UI.World;

/// <summary>The panel with the countdown during the search for opponents in the borderland.</summary>
public sealed class BorderlandMatchPanel : UIBase_Main
{
    private TimeTextCtrl _timeCtrl = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.BorderlandMatchPanel_prefab;

    public override bool HideLastPanel() => false; // doesn't hide the main screen

    public override void OnCreate()
    {
        _timeCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _timeCtrl.ShowTime(GlobalInfo.PvpOutTimes, aType: TimeTextType.FullTime_Days, hideHour: true); // seconds until the search is cancelled
        _timeCtrl.TimeOverEvent += BorderlandSys.GetInstance().RequestPVPMatchCancel;
        Controls.OnClick("Btn_Close", AskToStopSearch);
        this.Hear(SysMessageTypes.SMT_WorldMap_BorderlandMatch, () =>
        {
            if (!BorderlandSys.GetInstance().isMatching)
            {
                Close();
            }
        });
        SysTimer.GetInstance().AddOneSecondTimer(ShowProgress);
        ShowProgress(elapsed: 0);
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(ShowProgress);
        base.OnClosed();
    }

    private static void AskToStopSearch()
    {
        MessagePanelMgr.GetInstance().Ask(Text(SharedTexts.StopSearchQuestion), static () => BorderlandSys.GetInstance().RequestPVPMatchCancel());
    }

    private void ShowProgress(float elapsed) => Controls.Get<Image>("Progress").FillAmount = (float)_timeCtrl._Time / GlobalInfo.PvpOutTimes;
}
