using System.Collections;
using ItemMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Item;
using Vantor.UI.Item;
using Vantor.UI.Main;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Compents;

/// <summary>Shows an item or a resource with its count, on the skin part <c>ItemCell</c>. A negative id stands for a resource, such as -1 for gold.</summary>
public sealed partial class GoodsItem : Component, ISelectableItem
{
    private const float _normalIconSize = 120;
    private const int _appearAnimation = 60;

    /// <summary>Height of the tag across the top of some cells, with a text such as "3d" for three days.</summary>
    private const float _tagHeight = 32;
    private const float _tagFontSize = 25;
    private const float _iconScaleBelowTag = 0.84f;

    private const int _blueSparksEffect = 20012;
    private const int _goldenGlowEffect = 20015;
    private const int _flyingIconCount = 3;
    private const int _collectSound = 589;

    /// <summary>Id of the effect for quality 1. The effects of the other qualities follow it.</summary>
    private const int _firstAppearEffect = 10010;

    /// <summary>Padding before the first cell of a list with selectable cells. The frame of a selected cell is larger than the cell.</summary>
    public static readonly Padding SelectionPadding = new(8, 8, 0, 0);

    private ControlIndex? _controls;
    private Image image_Icon = null!;
    private Vector2 _iconSize;
    private Vector2 _iconPosition;

    /// <summary>The item in the player's bag; null if the cell shows anything else.</summary>
    private ITEM_INFO? itemInfo;

    /// <summary>The cell's number from <c>InitItem</c>, usually its index in a list.</summary>
    private int index;

    /// <summary>Id for stopping the effect that plays when the cell appears; below 1 for none.</summary>
    private int RunningEffectId;

    /// <summary>Id for stopping the animation that plays when the cell appears; -1 for none.</summary>
    private int AnimationId = -1;

    /// <summary>Id for stopping the effect around a reward that can be claimed; below 1 for none.</summary>
    private int _SelectedEffectId;

    public delegate void OnGoodsItemClickDel(ITEM_INFO itemInfo, int index);

    /// <summary>Raised when a cell with an item from the player's bag is clicked.</summary>
    public event OnGoodsItemClickDel? OnGoodsItemClickEvent;

    /// <summary>
    /// Raised when a cell is clicked whose item isn't from the player's bag. The arguments are the item's id and count. A box with
    /// a choice of rewards opens a panel instead.
    /// </summary>
    public event Action<int, int>? OnItemClickEvent;

    /// <summary>The template from which lists create their cells.</summary>
    public static SceneObject Template =>
        ABResourcesFolder.GetInstance().UI.Share.Prefab.Control.GoodsItem_prefab.LoadTemplate();

    /// <summary>If not null, a click only calls this, for example to claim a reward.</summary>
    public Action? ClickAction { private get; set; }

    /// <summary>Id of an item. A negative id stands for a resource, such as -1 for gold.</summary>
    public int itemId { get; private set; }

    public int itemCount { get; private set; }

    /// <summary>Quality of the item, from 1; 0 for a resource.</summary>
    public int _Quality { get; private set; }

    /// <summary>Makes a click show what the item is. Call it only once for each cell.</summary>
    public void ExplainOnClick() => OnItemClickEvent += static (itemId, count) => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(itemId, count);

    /// <summary>Shows an item from the player's bag.</summary>
    /// <param name="index">A number for the cell, usually its index in a list.</param>
    public void InitItem(int index, ITEM_INFO info) => InitItem(index, (int)info.ItemId, (int)info.Count, info);

    /// <param name="index">A number for the cell, usually its index in a list.</param>
    /// <param name="Num">0 shows no number.</param>
    /// <param name="info">The item in the player's bag; null if the cell shows anything else.</param>
    public void InitItem(int index, int ItemId, int Num, ITEM_INFO? info = null)
    {
        FindControls();
        this.index = index;
        itemId = ItemId;
        itemCount = Num;
        itemInfo = info;
        var icons = UIResourcesMgr.GetInstance();
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        var item = ItemId < 1 ? null : items.GetItemInfo(ItemId);
        image_Icon.Sprite = icons.GetGoodsIcon(ItemId);
        _Quality = item?.Quality ?? 0;
        ShowQuality(_Quality);
        ShowTag(items.GetItemUserNum(item)); // an amount, a time or a tier
        Show("Image_Piece", (EM_SuperType?)item?.SuperType == EM_SuperType.E_CardShard);
        SetNum(Num < 1 ? "" : UITools.GetInstance().ShowNumber((uint)Num));
    }

    /// <summary>Shows a picture that doesn't belong to an item.</summary>
    public void InitWithSprite(int aSpriteId)
    {
        FindControls();
        image_Icon.Sprite = UIResourcesMgr.GetInstance().GetItemIcon(aSpriteId);
        ShowQuality(5); // an orange tile
        ShowTag("");
        SetNum("");
    }

    /// <summary>Scales the icon and the count to the width of the cell, for lists whose cells differ from the template.</summary>
    public void FitTo(float width)
    {
        FindControls();
        var content = (RectTransform)image_Icon.Transform.Parent!;
        content.LocalScale = new Vector3(width / content.Size.X);
    }

    /// <summary>Shows the item's name below the cell, in a copy of <paramref name="template"/>.</summary>
    public void ShowName(SceneObject template)
    {
        FindControls();
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        if (itemId > 0 && items.GetItemInfo(itemId) == null)
        {
            return;
        }
        items.GetItemDesc(itemId, out var name, out _);
        var label = SceneObject.Instantiate(template, _controls!.Get("GO_Content").Transform);
        label.GetComponent<Label>()!.Text = name;
        label.SetActive(true);
    }

    public void SetNum(string text)
    {
        if (Control<Label>("Text_Num") is var label && label != null)
        {
            const float size = 30;
            label.Text = text;
            label.FontSize = size * GetReadableScale(label.Transform, size);
        }
    }

    public void SetSelected(bool selected) => Show("GO_Selected", selected);

    /// <summary>Returns the cell's number from <c>InitItem</c>, usually its index in a list. It isn't the id of the item.</summary>
    public int GetItemId() => index;

    /// <summary>Shows or hides the tag across the top of the cell, with a text such as "3d" for three days.</summary>
    public void SetSingleVisible(bool v) => Show("GO_SingleCount", v);

    /// <summary>Greys the cell out, and marks it as received (<paramref name="Employ"/>) or locked (<paramref name="Lock"/>).</summary>
    /// <param name="v">Whether the cell is greyed out.</param>
    public void SetEmployLock(bool v, bool Employ, bool Lock)
    {
        Show("Image_Garrision", v);
        Show("Image", Employ);
        Show("Image_Lock", Lock);
    }

    /// <summary>Greys the cell out and marks it as received, or undoes both.</summary>
    public void SetEmploy(bool v) => SetEmployLock(v, v, Lock: false);

    /// <summary>Greys the cell out and marks it as locked, or undoes both.</summary>
    public void SetLock(bool v) => SetEmployLock(v, false, v);

    /// <summary>Shows a red dot if the item is in the player's bag and should be used.</summary>
    public void ShowRedPoint()
    {
        FindControls();
        _controls!.ShowWhile("Image_RedPoint", () => itemInfo != null && ItemSys.GetInstance().CheckItemRedPoint(itemInfo));
    }

    /// <summary>Marks the item if it is the card of a hero whom the player doesn't have.</summary>
    public void ShowNewHeroMark() => Show("Image_NewHero", ItemSys.IsCardOfNewHero(itemId));

    /// <summary>Greys the cell out and marks it as received, or undoes both. Looks like <see cref="SetEmploy"/>, but <see cref="SetLock"/> doesn't undo it.</summary>
    public void SetGotFlag(bool v) => Show("Image_Got", v);

    /// <summary>Shows or hides the tile behind the icon.</summary>
    public void SetQualityVisible(bool v)
    {
        Show("Img_Quality", v);
        Show("Image_Grid", v);
    }

    /// <summary>Hides the tile, the tag, and a count of 1. For large pictures.</summary>
    public void ShowPictureOnly()
    {
        SetQualityVisible(false);
        SetSingleVisible(false);
        SetNum(itemCount > 1 ? $"x{itemCount}" : "");
    }

    /// <summary>Scales the icon. With 120 for width and height, it is as large as in the skin.</summary>
    public void ResetIconSize(float iconWidth, float iconHeight)
    {
        FindControls();
        image_Icon.RectTransform.SizeDelta = _iconSize * new Vector2(iconWidth, iconHeight) / _normalIconSize;
    }

    /// <summary>Makes the cell visible.</summary>
    public void ShowItem() => Owner.SetActive(true);

    public void SetItemGray()
    {
        FindControls();
        image_Icon.SetGrey(true);
        if (Control<Image>("Img_Quality") is var quality && quality != null)
        {
            quality.Material = image_Icon.Material;
        }
    }

    /// <summary>Scales the content of the cell, but not the cell itself.</summary>
    public void SetScale(float v)
    {
        FindControls();
        _controls!.Get("GO_Content").Transform.LocalScale = new Vector3(v);
    }

    /// <summary>Scales the whole cell.</summary>
    public void SetScale2(float v) => Transform.LocalScale = new Vector3(v);

    /// <summary>Lets the cell appear with a small burst, for rewards that appear one after another.</summary>
    /// <param name="Duration">Seconds until the cell appears.</param>
    public void PlayEffect(float Duration)
    {
        FindControls();
        if (_controls!.Get("GO_Content").ActiveInHierarchy)
        {
            StartRoutine(Appear(Duration));
        }
    }

    /// <summary>Stops the effect and the animation of <see cref="PlayEffect"/>.</summary>
    public void StopAnimaton()
    {
        UIEffectPlayer.GetInstance().Stop(RunningEffectId);
        UIAnimationPlayer.GetInstance().Rewind(AnimationId);
        UIAnimationPlayer.GetInstance().Stop(AnimationId);
        RunningEffectId = -1;
        AnimationId = -1;
    }

    /// <summary>Starts or stops the effect around a reward that can be claimed.</summary>
    /// <param name="v">Whether the effect starts; otherwise it stops.</param>
    /// <param name="MarskType">True for blue sparks, false for a golden glow. Ignored when the effect stops.</param>
    public void PlayeSelectedEffect(bool v, bool MarskType)
    {
        if (v && _SelectedEffectId < 1)
        {
            _SelectedEffectId = UIEffectPlayer.GetInstance().PlayUIEffect(Owner, MarskType ? _blueSparksEffect : _goldenGlowEffect);
        }
        else if (!v && _SelectedEffectId > 0)
        {
            UIEffectPlayer.GetInstance().Stop(_SelectedEffectId);
            _SelectedEffectId = -1;
        }
    }

    /// <summary>Lets copies of the icon fly to the bag or, for a resource, to the resource bar.</summary>
    /// <param name="resourceBar">The resource bar; null if it isn't visible.</param>
    public void PlayRewardEffect(PlayerResourcesPanel? resourceBar, bool PlaySound)
    {
        FindControls();
        var screen = UIMgr.instance._UICanvasScaler.GetSize();
        var target = new Vector2(screen.X - 300, 70); // near the lower right corner of the screen
        if (itemId < 0)
        {
            var upperRight = new Vector2(screen.X - 200, screen.Y);
            target = resourceBar != null ? resourceBar.GetResPositon((ResourceType)(-itemId)) : upperRight;
        }
        image_Icon.Owner.GetOrAddComponent<UIGameSourceCollect>().InstancContainer(target, _flyingIconCount);
        if (PlaySound)
        {
            SoundController.singleton.PlaySound(_collectSound, (SceneObject?)null);
        }
    }

    protected override void Created() => FindControls();

    protected override void Destroyed() => StopAnimaton();

    private IEnumerator Appear(float seconds)
    {
        var content = _controls!.Get("GO_Content");
        content.SetActive(false);
        try
        {
            yield return Wait.Seconds(seconds);
        }
        finally
        {
            // This stands in "finally", because the routine ends early if the cell is hidden.
            content.SetActive(true);
        }
        StopAnimaton();
        SoundController.singleton.PlaySound(_collectSound, (SceneObject?)null);
        AnimationId = UIAnimationPlayer.GetInstance().Play(content, _appearAnimation)?.RunningId ?? -1;
        RunningEffectId = UIEffectPlayer.GetInstance().PlayUIEffect(content, _firstAppearEffect + Math.Max(_Quality, 1) - 1);
    }

    /// <summary>Finds the controls on first use, since cells are filled before they are shown for the first time.</summary>
    private void FindControls()
    {
        if (_controls == null)
        {
            _controls = Owner.Controls();
            image_Icon = _controls.Get<Image>("Image_Icon");
            _iconSize = image_Icon.RectTransform.SizeDelta;
            _iconPosition = image_Icon.RectTransform.AnchoredPosition;
            var button = Owner.GetOrAddComponent<Button>();
            ButtonCtrl.AddClickEffects(button, ButtonSoundType.Nomal, ButtonAnimatonType.NONE);
            button.Clicked.Add(OnClick);
        }
    }

    private void OnClick()
    {
        if (ClickAction != null)
        {
            ClickAction();
            return;
        }
        if (itemInfo != null)
        {
            OnGoodsItemClickEvent?.Invoke(itemInfo, index);
            return;
        }
        if (ItemSys.IsChoiceBox(itemId))
        {
            UIMgr.instance.OpenPanel<SelectBoxTip>().ShowTipView(itemId, itemCount);
            return;
        }
        OnItemClickEvent?.Invoke(itemId, itemCount);
    }

    /// <summary>Shows the tile of a quality; 0 for a resource's plain tile. Hides the other tile, because drawing both would slow down long lists.</summary>
    private void ShowQuality(int quality)
    {
        Show("Img_Quality", quality > 0);
        Show("Image_Grid", quality <= 0);
        if (quality > 0 && Control<Image>("Img_Quality") is var tile && tile != null)
        {
            tile.Sprite = UIResourcesMgr.GetInstance().GetItemQuality(quality);
        }
    }

    /// <summary>Shows a text in the tag across the top of the cell, and moves the icon below it. An empty text hides the tag.</summary>
    private void ShowTag(string text)
    {
        SetSingleVisible(text != "");
        var height = 0f;
        if (text != "" && Control<Label>("Text_SingleCount") is var label && label != null)
        {
            var scale = GetReadableScale(label.Transform, _tagFontSize);
            height = _tagHeight * scale;
            label.Text = text;
            label.FontSize = _tagFontSize * scale;
            var tag = (RectTransform)label.Transform.Parent!;
            tag.SizeDelta = tag.SizeDelta with { Y = height };
        }
        const float iconShift = 0.36f; // as a fraction of the tag's height
        image_Icon.RectTransform.AnchoredPosition = _iconPosition - new Vector2(0, height * iconShift);
        image_Icon.Transform.LocalScale = new Vector3(height == 0 ? 1 : _iconScaleBelowTag);
    }

    /// <summary>Returns the factor by which a text is enlarged, so that it can be read in a small cell.</summary>
    private static float GetReadableScale(Transform text, float size)
    {
        const float minSize = 14.2f;
        const float maxScale = 1.7f;
        // Leaves out the scale of the panel itself, which is directly below the canvas. It changes while the panel opens.
        for (var ancestor = text.Parent; ancestor != null && ancestor.Parent != null && !ancestor.Parent.Owner.TryGetComponent<Canvas>(out _); ancestor = ancestor.Parent)
        {
            size *= ancestor.LocalScale.X;
        }
        return Math.Clamp(minSize / size, 1, maxScale);
    }

    private void Show(string name, bool isShown)
    {
        FindControls();
        var control = _controls!.GetObject(name);
        if (control != null)
        {
            control.SetActive(isShown);
        }
    }

    private T? Control<T>(string name) where T : Component
    {
        FindControls();
        return _controls!.GetObjectComponent<T>(name);
    }
}
