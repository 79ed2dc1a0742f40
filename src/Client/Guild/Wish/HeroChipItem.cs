using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>A fragment that the player can wish for, with the number that the player has.</summary>
public sealed class HeroChipItem : SkinPart, ISelectableItem
{
    private GoodsItem _fragment = null!;

    /// <summary>Raised when the player clicks the fragment; the argument is its index in the list.</summary>
    public event Action<int>? HeroChipItemClickEvent;

    public void InitChipItem(int index, WishCardInfo card)
    {
        _fragment.InitItem(index, card.CardId, Num: 0); // 0 hides the number on the picture
        Controls.Get<Label>("Text_Count").Text =
            Text(SharedTexts.Owned) + UITools.GetInstance().ShowNumber((uint)ItemSys.GetInstance().GetItemCount(card.CardId));
    }

    public void SetSelected(bool selected) => _fragment.SetSelected(selected);

    /// <summary>Returns the fragment's index in the list.</summary>
    public int GetItemId() => _fragment.GetItemId();

    protected override void Created()
    {
        _fragment = Controls.Get("GoodsItem").AddComponent<GoodsItem>();
        _fragment.OnItemClickEvent += (_, _) => HeroChipItemClickEvent?.Invoke(_fragment.GetItemId());
    }
}
