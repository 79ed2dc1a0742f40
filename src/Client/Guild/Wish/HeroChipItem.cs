using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>A hero fragment or building card that the player can wish for, with the number that the player has.</summary>
public sealed class HeroChipItem : SkinPart, ISelectableItem
{
    private GoodsItem _cell = null!;

    /// <summary>Raised when the player clicks the item; the argument is the item's index in the list.</summary>
    public event Action<int>? HeroChipItemClickEvent;

    public void InitChipItem(int index, WishCardInfo wishItem)
    {
        _cell.InitItem(index, wishItem.CardId, Num: 0); // 0 hides the number on the picture
        Controls.Get<Label>("Text_Count").Text =
            Text(SharedTexts.Owned) + UITools.GetInstance().ShowNumber((uint)ItemSys.GetInstance().GetItemCount(wishItem.CardId));
    }

    public void SetSelected(bool selected) => _cell.SetSelected(selected);

    /// <summary>Returns the item's index in the list.</summary>
    public int GetItemId() => _cell.GetItemId();

    protected override void Created()
    {
        _cell = Controls.Get("GoodsItem").AddComponent<GoodsItem>();
        _cell.OnItemClickEvent += (_, _) => HeroChipItemClickEvent?.Invoke(_cell.GetItemId());
    }
}
