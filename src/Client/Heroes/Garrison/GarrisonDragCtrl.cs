namespace Vantor.UI.Role;

/// <summary>A camp with its guard's portrait, which can be dragged along the row.</summary>
public sealed class GarrisonDragCtrl : Component, IBeginDrag, IDrag, IEndDrag
{
    private Transform _head = null!;
    private Vector3 _place;
    private bool _isDragged;

    /// <summary>With the point of the screen where the portrait was let go.</summary>
    public event Action<Vector2>? Dropped;

    /// <summary>While it is dragged the portrait is seen above all that stands in here.</summary>
    public Transform Above { private get; set; } = null!;

    /// <param name="hero">0 for an empty camp.</param>
    public void ShowHero(int hero)
    {
        _head.Owner.SetActive(hero > 0);
        Transform.Find("Image_Empty")!.Owner.SetActive(hero <= 0);
        _head.Owner.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(hero);
        var race = Transform.Find("Image_Race")!.Owner;
        race.SetActive(hero > 0);
        race.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)?.Race ?? 0);
    }

    protected override void Created()
    {
        _head = Transform.Find("Image_Head")!;
        _place = _head.LocalPosition;
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        _isDragged = _head.Owner.ActiveSelf;
        if (_isDragged)
        {
            _head.SetParent(Above, keepWorld: true);
        }
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (_isDragged)
        {
            var row = (RectTransform)Transform.Parent!;
            var half = ((RectTransform)_head).Size / 2;
            _head.Position = row.TransformPoint(new Vector3(Vector2.Clamp(row.FromScreen(pointer.Position), row.Rect.Min + half, row.Rect.Max - half), 0));
        }
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        if (!_isDragged)
        {
            return;
        }
        _isDragged = false;
        _head.SetParent(Transform, keepWorld: false);
        _head.LocalPosition = _place;
        Dropped?.Invoke(pointer.Position);
    }
}
