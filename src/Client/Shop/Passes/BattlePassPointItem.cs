namespace Vantor.UI.Mall;

/// <summary>A step of a pass.</summary>
public class BattlePassPointItem : SkinPart
{
    private ContentBase _pass = null!;
    private PassStep _step = null!;

    /// <param name="begin">The goal of the step before.</param>
    public virtual void Init(ContentBase pass, PassStep step, int begin)
    {
        _pass = pass;
        _step = step;
        var free = pass.StateOf(step, isPremium: false);
        var premium = pass.StateOf(step, isPremium: true);
        Controls.Get<Label>("Text_Lv").Text = NameOf(step);
        Controls.Get<Image>("Progress").FillAmount = pass.Progress >= step.Goal ? 1 : Math.Max(0, (pass.Progress - begin) / (float)(step.Goal - begin));
        var gifts = step.Rewards.FindAll(static reward => reward.Type == 0);
        Fill("Item_Free", gifts.Count == 1 ? gifts[0] : null, free);
        Controls.Get("GO_Gifts").SetActive(gifts.Count > 1);
        RewardCells.Show(Controls.Get("GO_Gifts"), gifts.Select(static gift => new QuestReward { ItemId = gift.Id, Num = gift.Num }), free == BPItemState.BP_Got);
        var paid = step.Rewards.FindAll(static reward => reward.Type == 1);
        Fill("Item_Pay1", paid.ElementAtOrDefault(0), premium);
        Fill("Item_Pay2", paid.ElementAtOrDefault(1), premium);

        Controls.Get("Btn_Lock").SetActive(pass.IsRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Lock);
        Controls.Get("Btn_Receive").SetActive(pass.OptionFor(step) != 0);
        Controls.Get("Image_Open").SetActive(free == BPItemState.BP_Available);
        Controls.Get("GO_Way").SetActive(step.Goal > begin);
        Controls.Get("Image_Reached").SetActive(pass.Progress >= step.Goal);
    }

    protected virtual string NameOf(PassStep step) => step.Goal.ToString();

    protected override void Created()
    {
        Controls.OnClick("Btn_Lock", () => Toast(_pass.LockedTip));
        Controls.OnClick("Btn_Receive", () =>
        {
            if (_pass.OptionFor(_step) is not 0 and var option)
            {
                _pass.Claim(_step.Index, option);
            }
        });
    }

    private void Fill(string cell, BPReward? reward, BPItemState state) => Controls.Get(cell).GetOrAddComponent<BattlePassGoodsItem>().Init(reward, state);
}
