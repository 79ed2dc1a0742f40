namespace Vantor.UI.Mall;

/// <summary>A step of a pass.</summary>
public sealed class BattlePassPointItem : SkinPart
{
    private const int _openPremium = 520020;
    private const int _opensIn = 306061;

    private TimeTextCtrl _time = null!;
    private PassTrack _track = null!;
    private PassStep _step = null!;
    private int _begin;

    /// <param name="begin">The goal of the step before.</param>
    public void Init(PassTrack track, PassStep step, int begin)
    {
        _track = track;
        _step = step;
        _begin = begin;
        var free = track.StateOf(step, isPremium: false);
        var premium = track.StateOf(step, isPremium: true);
        Controls.Get<Label>("Text_Lv").Text = step.Goal.ToString();
        Controls.Get<Image>("Progress").FillAmount = track.Progress >= step.Goal ? 1 : Math.Max(0, (track.Progress - begin) / (float)(step.Goal - begin));
        var gifts = step.Rewards.FindAll(static reward => reward.Type == 0);
        Fill("Item_Free", gifts.Count == 1 ? gifts[0] : null, free);
        Controls.Get("GO_Gifts").SetActive(gifts.Count > 1);
        RewardCells.Show(Controls.Get("GO_Gifts"), gifts.Select(static gift => new QuestReward { ItemId = gift.Id, Num = gift.Num }), free == BPItemState.BP_Got);
        var paid = step.Rewards.FindAll(static reward => reward.Type == 1);
        Fill("Item_Pay1", paid.ElementAtOrDefault(0), premium);
        Fill("Item_Pay2", paid.ElementAtOrDefault(1), premium);

        var wait = SysMgr.GetInstance().SecondsUntil(step.OpensAt);
        var isLocked = track.IsRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Lock;
        Controls.Get("Text_Countdown").SetActive(wait > 0);
        Controls.Get("Btn_Lock").SetActive(wait <= 0 && isLocked);
        Controls.Get("Btn_Receive").SetActive(wait <= 0 && track.OptionFor(step) != 0);
        Controls.Get("Image_Open").SetActive(free == BPItemState.BP_Available);
        Controls.Get("GO_Way").SetActive(step.Goal > begin);
        Controls.Get("Image_Reached").SetActive(track.Progress >= step.Goal);
        if (wait > 0)
        {
            _time.ShowTime(wait, aType: TimeTextType.TwoTime);
        }
    }

    protected override void Created()
    {
        _time = Controls.Get("Text_Countdown").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => Init(_track, _step, _begin);
        Controls.OnClick("Text_Countdown", () => Toast(Text(_opensIn, Controls.Get<Label>("Text_Countdown").Text)));
        Controls.OnClick("Btn_Lock", static () => Toast(_openPremium));
        Controls.OnClick("Btn_Receive", () =>
        {
            if (_track.OptionFor(_step) is not 0 and var option)
            {
                _track.Claim(_step.Index, option);
            }
        });
        foreach (var cell in (string[])["Item_Free", "Item_Pay1", "Item_Pay2"])
        {
            Controls.Get(cell).GetOrAddComponent<GoodsItem>().ExplainOnClick();
        }
    }

    private void Fill(string name, BPReward? reward, BPItemState state)
    {
        var cell = Controls.Get(name);
        cell.Transform.Parent!.Owner.SetActive(reward != null);
        Controls.Get($"{name}_Lock").SetActive(state == BPItemState.BP_Lock);
        if (reward != null)
        {
            var item = cell.GetComponent<GoodsItem>()!;
            item.InitItem(0, reward.Id, reward.Num);
            item.SetGotFlag(state == BPItemState.BP_Got);
        }
    }
}
