using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with a step of the pass for the Peak Arena. While it is too early to claim the step's rewards, the row shows a countdown.</summary>
public sealed class TopArenaPassItem : ArenaRankPassItem
{
    private const int _opensInText = 306061;

    private TimeTextCtrl _time = null!;
    private Action? _refresh;

    /// <param name="begin">The goal of the previous step.</param>
    public override void Init(ContentBase pass, PassStep step, int begin)
    {
        base.Init(pass, step, begin);
        _refresh = () => Init(pass, step, begin);
        var wait = SysMgr.GetInstance().SecondsUntil(step.OpensAt);
        Controls.Get("Text_Countdown").SetActive(wait > 0);
        if (wait > 0)
        {
            Controls.Get("Btn_Lock").SetActive(false);
            Controls.Get("Btn_Receive").SetActive(false);
            _time.ShowTime(wait, aType: TimeTextType.TwoTime); // only the two largest units, such as "1d2h"
        }
    }

    /// <param name="option">Which rewards of the step to claim: 1 the free ones, 2 the premium ones, 3 both.</param>
    protected override void Claim(int step, int option) => BattlePassSys.GetInstance().RequestTopArenaPassGetReward(step, option);

    protected override void Created()
    {
        base.Created();
        _time = Controls.Get("Text_Countdown").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => _refresh?.Invoke();
        Controls.OnClick("Text_Countdown", () => Toast(Text(_opensInText, Controls.Get<Label>("Text_Countdown").Text)));
    }
}
