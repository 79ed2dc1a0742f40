using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The notice that a season is about to end, and that the arena is closed until the next season.</summary>
public sealed class MaintainPanel : UIBase_Tips
{
    // The arenas that close before their season ends.
    public const int Showdown = 2;
    public const int PeakArena = 3;

    /// <summary>Seconds until the notice closes by itself, just before its countdown reaches 0.</summary>
    private const float _displaySeconds = 29;

    /// <summary>The countdown in the notice: seconds until the arena's screen closes.</summary>
    private float second30 = 30;

    /// <summary>Seconds for which the notice has been visible.</summary>
    private float countTime;

    /// <summary>The arena whose season ends; 0 until the notice is filled.</summary>
    private int type;

    /// <summary>Raised when the player confirms the notice or it closes by itself, but not when the player clicks beside it.</summary>
    public event Action? ClosePanelEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.MaintainPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_MaintainClose", OnButtonMaintainClose);
        Controls.OnClick("Button_MaintainConfirm", OnButtonMaintainClose);
    }

    /// <param name="type">The arena whose season ends: <see cref="Showdown"/> or <see cref="PeakArena"/>.</param>
    public void ShowInfo(int type)
    {
        const int closesInText = 320557;
        this.type = type;
        if (type is Showdown or PeakArena)
        {
            var secondsLeft = type == PeakArena ? RealTimeArenaSys.GetInstance().GetPeakArenaRemainTime() : ArenaSys.GetInstance().GetArenaRemainTime();
            Controls.Get<Label>("Text_MaintainTitle").Text = Text(SharedTexts.NoMoreMatches, UITools.GetInstance().FormateTime_With_Day(secondsLeft, isHideHour: true));
        }
        Controls.Get<Label>("Text_MaintainContent").Text = Text(closesInText, UITools.GetInstance().FormateTime2(second30, isRetainTopTwo: false)); // false: with the seconds
    }

    protected override void Frame()
    {
        second30 -= Time.Delta;
        countTime += Time.Delta;
        if (countTime >= _displaySeconds)
        {
            OnButtonMaintainClose();
        }
        else if (type != 0)
        {
            ShowInfo(type);
        }
    }

    private void OnButtonMaintainClose()
    {
        var handlers = ClosePanelEvent;
        ClosePanelEvent = null;
        handlers?.Invoke();
        Close(Immediately: true);
    }
}
