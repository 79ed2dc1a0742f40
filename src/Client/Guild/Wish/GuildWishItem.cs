using GuildWishMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>A row with another member's wish. Its grey buttons can still be clicked and then explain why they are grey.</summary>
public sealed class GuildWishItem : SkinPart
{
    private GoodsItem _fragment = null!;
    private WISH_SLOTS wishItemData = new();

    /// <summary>Begins when the row gets another wish. Until it ends, a click was meant for the previous wish.</summary>
    private ClickPause _clickPause;

    public event Action<WISH_SLOTS>? LikeClickEvent;

    public event Action<WISH_SLOTS>? GiftClickEvent;

    /// <summary>Shows a wish in the given controls. Also used for the player's own wish.</summary>
    public static void Write(WISH_SLOTS wish, GoodsItem fragment, Label count, Label likes)
    {
        const int receivedText = 86520;
        fragment.InitItem(index: 0, GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId), Num: 0); // 0 shows no number
        count.Text = Text(receivedText, wish.CompletedNums.ToString(), wish.NeedNums.ToString());
        likes.Text = $"{wish.CompletedLike}/{wish.NeedLike}";
    }

    public void InitItem(WISH_SLOTS wish, bool canLike, bool canGift)
    {
        if (wishItemData.Id != 0 && wishItemData.Id != wish.Id)
        {
            _clickPause = ClickPause.Begin();
        }
        wishItemData = wish;
        Write(wish, _fragment, Controls.Get<Label>("Text_Count"), Controls.Get<Label>("Text_Like"));
        Controls.Get("GO_Received").Transform.Find("Fill")!.Owner.GetComponent<Image>()!.FillAmount = (float)wish.CompletedNums / Math.Max(1, wish.NeedNums);
        var held = ItemSys.GetInstance().GetItemCount(_fragment.itemId);
        Controls.Get<Label>("Text_Name").Text = Label.Escape(wish.Role?.Name ?? "");
        Controls.Get<Label>("Text_Own").Text = Text(SharedTexts.Owned) + UITools.GetInstance().ShowNumber((uint)held);
        Controls.Get<Image>("Button_Like").SetGrey(!canLike);
        Controls.Get<Image>("Button_Gift").SetGrey(!canGift || held == 0);
    }

    protected override void Created()
    {
        _fragment = Controls.Get("GO_Fragment").AddComponent<GoodsItem>();
        _fragment.ExplainOnClick();
        Controls.OnClick("Button_Like", () => LikeClickEvent?.Invoke(wishItemData));
        Controls.OnClick("Button_Gift", () =>
        {
            if (_clickPause.IsOver)
            {
                GiftClickEvent?.Invoke(wishItemData);
            }
        });
    }
}
