using Vantor.Game;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.WorldMap;

namespace Vantor.UI.World;

/// <content>The part for dragging, zooming and tapping the page, which shows the whole map.</content>
public abstract partial class MiniMapBase
{
    private const float scaleMin = 1;
    private const float scaleMax = 1.6f;

    /// <summary>How strongly a gesture zooms. With this value, two fingers that move apart by a tenth of the screen zoom by 5 %.</summary>
    private const float scaleSpeed = 10;

    /// <summary>How fast the page approaches its target: distance per second, as a multiple of the remaining distance.</summary>
    private const float moveSpeed = 10;

    /// <summary>
    /// Zoom for one notch of the mouse wheel: as much as if two fingers moved apart by this part of the screen. The engine also reports each notch as a
    /// small pinch, which zooms a little more.
    /// </summary>
    private const float _wheelStep = 0.1f;

    /// <summary>How far the page can be moved from the middle of the screen in each direction, without zoom.</summary>
    private static readonly Vector2 moveRange = new(25, 60);

    private InputControllor _inputCtrl = null!;

    /// <summary>The control that receives clicks and drags on the page.</summary>
    private SceneObject _surface = null!;
    private float _mapScale = 1;

    /// <summary>Distance between the two fingers at the last step of the pinch.</summary>
    private float _lastPinchDis;

    /// <summary>Position of the page when the current drag began.</summary>
    private Vector2 _startPos;

    /// <summary>Position to which the page is gliding.</summary>
    private Vector2 _mapTargetPos;

    /// <summary>
    /// Zoom of the page, from <see cref="scaleMin"/> to <see cref="scaleMax"/>. Setting it also moves the path and the flags in <see cref="_allNpcNode"/>.
    /// </summary>
    public float mapScale
    {
        get => _mapScale;
        set
        {
            _mapScale = value;
            // _root is the page with the flags, and Chart is the picture on it.
            Chart.SizeDelta = _imgMapOrignalSize * value;
            _root.SizeDelta = mapSize * value;
            _root.AnchoredPosition = _mapTargetPos = Clamp(_root.AnchoredPosition);
            RequestFlagPlacement();
            PlacePath();
        }
    }

    private void InitGestures()
    {
        _surface = Controls.Get("MapClick");
        _surface.GetOrAddComponent<EventTrigger>().Add(PointerEventKind.Wheel, pointer => UpdateMapScale(pointer.Wheel * _wheelStep));
        _inputCtrl = SkinObject.AddComponent<InputControllor>();
        _inputCtrl.isValidOnUI = true;
        _inputCtrl.onClick += OnClicked;
        _inputCtrl.onDragStart += OnDragStart;
        _inputCtrl.onDragUpdate += OnDragUpdate;
        _inputCtrl.onPinchStart += (_, distance) => _lastPinchDis = distance;
        _inputCtrl.onPinchUpdate += (_, distance, _) =>
        {
            UpdateMapScale(distance - _lastPinchDis);
            _lastPinchDis = distance;
        };
    }

    private void EndGestures() => Destroy(_inputCtrl);

    private void UpdateMapScale(float delta)
    {
        if (delta == 0)
        {
            return;
        }
        curSelectNpcNode = null; // closes the open tip
        var scale = Math.Clamp(mapScale * (2 - MathF.Pow(0.95f, scaleSpeed * delta)), scaleMin, scaleMax);
        if (scale != mapScale) // setting the same scale would stop a moving page
        {
            mapScale = scale;
        }
    }

    /// <summary>Opens the tip of the flag whose name was clicked, or sends the player's island to the clicked place.</summary>
    private void OnClicked(Vector3 screen, bool isDouble)
    {
        if (Pointers.Selected != _surface || !ClosedTipPause.IsOver)
        {
            return;
        }
        var clickedFlag = _allNpcNode.Find(node => node.IsNameAt(new Vector2(screen.X, screen.Y)));
        if (clickedFlag != null)
        {
            curSelectNpcNode = clickedFlag;
            return;
        }
        if (curSelectNpcNode == null)
        {
            WorldUIUtil.singleton.MoveToTargetPos(GetWorldPos(new Vector2(screen.X, screen.Y)), EPathSource.ToTarget);
        }
        curSelectNpcNode = null;
    }

    private void OnDragStart(Vector3 finger)
    {
        _startPos = _root.AnchoredPosition;
        if (Pointers.Selected == _surface)
        {
            curSelectNpcNode = null; // closes the open tip
        }
    }

    /// <summary>Drags the page. The drag can also begin on the flag of a unit.</summary>
    /// <param name="start">Where the drag began.</param>
    /// <param name="finger">Where the finger is now.</param>
    /// <param name="offset">Added to the finger's position, so that the page doesn't jump when the drag is recognised.</param>
    private void OnDragUpdate(Vector3 start, Vector3 finger, Vector3 offset)
    {
        if (Pointers.Selected is var pressed && pressed != null && (pressed == _surface || pressed.Name == "Icon")) // "Icon" is part of a flag
        {
            _mapTargetPos = Clamp(_startPos + ToPagePosition(finger + offset) - ToPagePosition(start));
        }
    }

    private static Vector2 ToPagePosition(Vector3 screen) => UIMgr.instance.GetUIPositionByScreenPos(new Vector2(screen.X, screen.Y));

    private Vector2 Clamp(Vector2 position)
    {
        var maxOffset = (moveRange * mapScale) + ((_root.SizeDelta - mapSize) / 2);
        return Vector2.Clamp(position, -maxOffset, maxOffset);
    }

    private void MovePage() => _root.AnchoredPosition = Vector2.Lerp(_root.AnchoredPosition, _mapTargetPos, Math.Clamp(moveSpeed * Time.Delta, 0, 1));
}
