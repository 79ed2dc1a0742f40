using Vantor.UI.Role;

namespace Vantor.UI.Compents.Hero;

/// <summary>A flag in the garrison panel: the button for a building that a hero can guard.</summary>
public sealed partial class HeroSmallCtrl : HeroAttributeCtrl_Base
{
    /// <summary>Passed instead of a hero for a flag that the player can't use yet.</summary>
    public const int Locked = -2;

    /// <summary>Passed instead of a hero for a building that nobody guards.</summary>
    public const int Empty = -1;

    private static readonly string[] FlagIndexStr = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI", "XII"];

    private Transform Image_Drag = null!;
    private Vector3 _Image_Drag_Pos;
    private int _ItemId;

    /// <summary>Raised when the player begins to drag the portrait.</summary>
    public event Action<HeroSmallCtrl>? OnHeroDragBegin;

    /// <summary>Raised when the player drops the portrait; the second argument is its position on the screen.</summary>
    public event Action<HeroSmallCtrl, Vector2>? OnHeroDragEnd;

    /// <summary>The parent of the portrait while the player drags it, so that no other control covers the portrait.</summary>
    public Transform DragParent { private get; set; } = null!;

    /// <summary>Returns the index of the flag in the row.</summary>
    public int GetItemId() => _ItemId;

    /// <param name="number">The number on a flag without a hero. The flags are numbered from right to left, from 1.</param>
    /// <param name="itemId">Index of the flag in the row, from left to right.</param>
    public void ShowIndexId(int number, int itemId)
    {
        _ItemId = itemId;
        Controls!.Get<Label>("Text_Lock").Text = FlagIndexStr[number - 1];
    }

    /// <param name="id">A hero, <see cref="Empty"/> or <see cref="Locked"/>.</param>
    public void ShowHero(int id)
    {
        _Id = id;
        const int unknownHero = 0; // has a general picture
        var portrait = id == Locked ? null : UIResourcesMgr.GetInstance().GetHeroIcon_Small(id == Empty ? unknownHero : id);
        ShowImage(portrait);
        Image_Drag.Owner.SetActive(portrait != null);
        Image_Drag.Owner.GetComponent<Image>()!.Sprite = portrait;
        var hasHero = id > 0;
        Controls!.Get("Image_Lock").SetActive(id == Locked);
        Controls.Get("Text_Lock").SetActive(!hasHero);
        Controls.Get("Image_Race").SetActive(hasHero);
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(id)?.Race ?? 0);
    }

    /// <summary>Moves the draggable portrait back onto the flag.</summary>
    public void ResetDragImage() => Image_Drag.LocalPosition = _Image_Drag_Pos;

    protected override void Created()
    {
        base.Created();
        Image_Drag = Controls!.Get("Image_Drag").Transform;
        _Image_Drag_Pos = Image_Drag.LocalPosition;
        var order = Image_Drag.SiblingIndex;
        var drag = Image_Drag.Owner.AddComponent<GarrisonDragCtrl>();
        drag.container = (RectTransform)Transform.Parent!;
        drag.OnDragBegin += () =>
        {
            Image_Drag.SetParent(DragParent, keepWorld: true);
            OnHeroDragBegin?.Invoke(this);
        };
        drag.OnDragEnd += position =>
        {
            Image_Drag.SetParent(Transform, keepWorld: false);
            Image_Drag.SiblingIndex = order; // below the race and the number
            ResetDragImage();
            OnHeroDragEnd?.Invoke(this, position);
        };
    }
}
