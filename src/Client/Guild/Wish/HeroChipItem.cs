using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>A fragment that the player can wish for, and how many he has.</summary>
public sealed class HeroChipItem : Component, ISelectableItem
{
    private ControlIndex _controls = null!;
    private GoodsItem _fragment = null!;

    public event Action<int>? HeroChipItemClickEvent;

    public void InitChipItem(int index, WishCardInfo card)
    {
        const int owned = 86522;
        _fragment.InitItem(index, card.CardId, 0);
        _controls.Get<Label>("Text_Count").Text =
            GameStringMgr.GetInstance().GetGameString(owned) + UITools.GetInstance().ShowNumber((uint)ItemSys.GetInstance().GetItemCount(card.CardId));
    }

    public void SetSelected(bool selected) => _fragment.SetSelected(selected);

    public int GetItemId() => _fragment.GetItemId();

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _fragment = _controls.Get("GoodsItem").AddComponent<GoodsItem>();
        _fragment.OnItemClickEvent += (_, _) => HeroChipItemClickEvent?.Invoke(_fragment.GetItemId());
    }
}
