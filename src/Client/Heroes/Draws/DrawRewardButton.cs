using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.Sys.Quest;

namespace Vantor.UI.HeroCard;

/// <summary>The button for a reward that needs a number of card draws.</summary>
public sealed class DrawRewardButton : SkinPart
{
    /// <summary>Index of the reward in the table.</summary>
    private int _RewardId;

    /// <summary>Raised when the button is clicked; the argument is the reward's index in the table.</summary>
    public event Action<int>? OnDrawRewardButtonClick;

    /// <param name="reward">Index of the reward in the table.</param>
    public void Show(int reward)
    {
        _RewardId = reward;
        var row = SchemeMgr.singleton.GetRaceGiftInfoMgr().GetDrawReward(reward);
        Owner.SetActive(row != null);
        if (row == null)
        {
            return;
        }
        var status = HeroCardSys.GetInstance().CanNumReward(reward);
        var drawn = HeroCardSys.GetInstance().GetSpecialDrawCount();
        Controls.Get<Image>("Image_Pro").FillAmount = drawn / (float)row.DrawNum;
        // If the server reports fewer draws than a claimed reward needs, the label shows the numbers instead of "Claimed".
        var showsClaimed = status == BoxStatus.Taken && drawn >= row.DrawNum;
        Controls.Get<Label>("Text_Pro").Text = showsClaimed ? Text(SharedTexts.Claimed) : $"{drawn}/{row.DrawNum}";
        var isReady = status == BoxStatus.Ready;
        Controls.Get("GO_Ready").SetActive(isReady);
        var cells = Controls.Get("Image_Item");
        RewardCells.Show(cells, row.DrawRewardItemList, status == BoxStatus.Taken);
        foreach (var cell in cells.GetComponentsInChildren<GoodsItem>(includeInactive: true))
        {
            cell.ClickAction = ItemSys.IsChoiceBox(cell.itemId) ? null : Click; // a box with a choice shows its rewards instead
        }
        RewardCells.SetClaimable(cells, isReady, hasSparks: false);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(Click);

    private void Click() => OnDrawRewardButtonClick?.Invoke(_RewardId);
}
