using GuildWishMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>Another member's wish. A grey button still tells why it is grey.</summary>
public sealed class GuildWishItem : Component
{
    private ControlIndex _controls = null!;
    private GoodsItem _fragment = null!;
    private WISH_SLOTS _wish = new();

    public event Action<WISH_SLOTS>? LikeClickEvent;

    public event Action<WISH_SLOTS>? GiftClickEvent;

    public static void Write(WISH_SLOTS wish, GoodsItem fragment, Label count, Label likes)
    {
        const int received = 86520;
        fragment.InitItem(0, GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId), 0);
        count.Text = GameStringMgr.GetInstance().GetGameString(received, wish.CompletedNums.ToString(), wish.NeedNums.ToString());
        likes.Text = $"{wish.CompletedLike}/{wish.NeedLike}";
    }

    public void InitItem(WISH_SLOTS wish, bool canLike, bool canGift)
    {
        const int owned = 86522;
        _wish = wish;
        Write(wish, _fragment, _controls.Get<Label>("Text_Count"), _controls.Get<Label>("Text_Like"));
        var held = ItemSys.GetInstance().GetItemCount(_fragment.itemId);
        _controls.Get<Label>("Text_Name").Text = Label.Escape(wish.Role.Name);
        _controls.Get<Label>("Text_Own").Text = GameStringMgr.GetInstance().GetGameString(owned) + UITools.GetInstance().ShowNumber((uint)held);
        SetGrey("Button_Like", !canLike);
        SetGrey("Button_Gift", !canGift || held == 0);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _fragment = _controls.Get("GO_Fragment").AddComponent<GoodsItem>();
        _fragment.ExplainOnClick();
        _controls.OnClick("Button_Like", () => LikeClickEvent?.Invoke(_wish));
        _controls.OnClick("Button_Gift", () => GiftClickEvent?.Invoke(_wish));
    }

    private void SetGrey(string button, bool isGrey) => _controls.Get<Image>(button).Material = isGrey ? MaterialMgr.GetInstance().GetUIGrayMaterial() : null;
}
