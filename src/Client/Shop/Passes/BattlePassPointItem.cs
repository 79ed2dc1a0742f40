using Vantor.Data.Materials;

namespace Vantor.UI.Mall;

/// <summary>A step of a pass.</summary>
public sealed class BattlePassPointItem : Component
{
    private const int _openPremium = 520020;

    private ControlIndex _controls = null!;
    private TimeTextCtrl _time = null!;
    private PassTrack _track = null!;
    private PassStep _step = null!;

    public void Init(PassTrack track, PassStep step)
    {
        (_track, _step) = (track, step);
        var (free, premium) = (track.StateOf(step, isPremium: false), track.StateOf(step, isPremium: true));
        _controls.Get<Label>("Text_Lv").Text = step.Goal.ToString();
        _controls.Get("Progress").SetActive(track.Progress >= step.Goal);
        Fill("Item_Free", step.Rewards.Find(static reward => reward.Type == 0), free);
        var paid = step.Rewards.FindAll(static reward => reward.Type == 1);
        Fill("Item_Pay1", paid.ElementAtOrDefault(0), premium);
        Fill("Item_Pay2", paid.ElementAtOrDefault(1), premium);

        var wait = step.OpensAt - (long)SysMgr.GetInstance().ServerTime_Second;
        var isLocked = track.IsRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Lock;
        var isDone = track.IsRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Got;
        _controls.Get("Text_Countdown").SetActive(wait > 0);
        _controls.Get("Btn_Lock").SetActive(wait <= 0 && isLocked);
        _controls.Get("Btn_Receive").SetActive(wait <= 0 && !isLocked && !isDone);
        _controls.Get<Image>("Btn_Receive").Material = track.OptionFor(step) != 0 ? null : MaterialMgr.GetInstance().GetUIGrayMaterial();
        if (wait > 0)
        {
            _time.ShowTime(wait, aType: TimeTextType.TwoTime);
        }
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _time = _controls.Get("Text_Countdown").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => Init(_track, _step);
        _controls.OnClick("Btn_Lock", static () => MessagePanelMgr.GetInstance().ShowMessage(_openPremium));
        _controls.OnClick("Btn_Receive", () =>
        {
            if (_track.OptionFor(_step) is not 0 and var option)
            {
                _track.Claim(_step.Index, option);
            }
        });
        foreach (var cell in (string[])["Item_Free", "Item_Pay1", "Item_Pay2"])
        {
            _controls.Get(cell).GetOrAddComponent<GoodsItem>().ExplainOnClick();
        }
    }

    private void Fill(string name, BPReward? reward, BPItemState state)
    {
        var cell = _controls.Get(name);
        cell.SetActive(reward != null);
        _controls.Get($"{name}_Lock").SetActive(reward != null && state == BPItemState.BP_Lock);
        if (reward != null)
        {
            var item = cell.GetComponent<GoodsItem>()!;
            item.InitItem(0, reward.Id, reward.Num);
            item.SetGotFlag(state == BPItemState.BP_Got);
        }
    }
}
