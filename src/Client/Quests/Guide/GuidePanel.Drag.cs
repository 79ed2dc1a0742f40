using Vantor.Game;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.UI.Battle;

namespace Vantor.UI.Guide;

/// <content>
/// Steps in which the player drags: a hero's card onto the field, or a building to another place. A finger shows the way until he does.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Then the hero goes by himself.</summary>
    private const float _dragSeconds = 15;

    /// <summary>How high the shown way bends.</summary>
    private const float _bow = 90;

    /// <summary>Goals are meant for a screen this high. The field grows with it.</summary>
    private const float _height = 720;

    private static readonly Vector2 _goal = new(190, 150);

    private DragCtrl? _DragCtrl;
    private GarrisonHeroItem? _GarrisonHeroItem;

    /// <summary>Where the drag is to end, from the middle of the card.</summary>
    private Vector2 OutMovePoint;
    private float DragDelay;

    /// <summary>Where a building is to go, as it was last seen on the screen.</summary>
    private Vector3? BuildingDragScreenPos;

    /// <summary>Counts the heroes who have landed: the first two have places of their own.</summary>
    private int Offset = 1;

    private static bool IsDrag(GuideStepInfo step) => step.MoveX != 0 || step.MoveY != 0;

    /// <summary>Shows the way, for a step that wants something dragged.</summary>
    private void _ShowDrag(GuideStepInfo step)
    {
        if (!IsDrag(step) || step.HomeBulidArrow != 0)
        {
            return;
        }
        _DragCtrl = _DragCtrl == null ? InitDrag() : _DragCtrl;
        var area = (RectTransform)_DragCtrl.Transform;
        var goal = new Vector2(step.MoveX, step.MoveY) * (((RectTransform)SkinObject.Transform).Size.Y / _height);
        area.AnchoredPosition = _Button.AnchoredPosition;
        area.SizeDelta = _Button.SizeDelta;
        area.Owner.SetActive(true);
        DragDelay = _dragSeconds;
        Log.Info($"NewPos:{OutMovePoint}");
        OutMovePoint = goal - _Button.AnchoredPosition;
        Log.Info($"OutMovePoint:{OutMovePoint}");
        _GarrisonHeroItem = FindCard(GuideControl == null ? null : GuideControl.Transform);
        ShowWay(_Button.AnchoredPosition, goal, _goal);
        var carried = Controls.Get<Image>("Image_Carried");
        carried.Sprite = GuideControl != null && GuideControl.TryGetComponent<Image>(out var card) ? card.Sprite : null;
        carried.Owner.SetActive(carried.Sprite != null);
    }

    private DragCtrl InitDrag()
    {
        var drag = Controls.Get("GO_Move").AddComponent<DragCtrl>();
        drag.OnBeginDragEvent += finger =>
        {
            if (_GarrisonHeroItem != null)
            {
                ShowWay(false);
                _GarrisonHeroItem.OnBeginDrag(finger);
            }
        };
        drag.OnDragingEvent += finger => _GarrisonHeroItem.Tell(card => card.OnDraging(finger));
        drag.OnEndDragEvent += finger =>
        {
            ShowWay(DragDelay > 0);
            _GarrisonHeroItem.Tell(card => card.OnEndDrag(finger));
        };
        drag.OnDragEndEvent += OnDragEndEvent;
        return drag;
    }

    private static GarrisonHeroItem? FindCard(Transform? place)
    {
        while (place != null && place.Owner.GetComponent<GarrisonHeroItem>() == null)
        {
            place = place.Parent;
        }
        return place == null ? null : place.Owner.GetComponent<GarrisonHeroItem>();
    }

    private void DelayDoDrag()
    {
        if (DragDelay > 0 && (DragDelay -= Time.Delta) <= 0)
        {
            var card = _GarrisonHeroItem;
            DragEnd();
            card.Tell(static card => card.LandAt(MapData.GetInstance().GetPosi()));
        }
    }

    private void OnDragEndEvent(Vector2 screen, int x, int y)
    {
        if (_CurStep is { HomeBulidArrow: 0 } step && IsDrag(step)
            && MathF.Abs(x - OutMovePoint.X) <= step.MoveMistake && MathF.Abs(y - OutMovePoint.Y) <= step.MoveMistake)
        {
            DragEnd();
        }
    }

    private void DragEnd()
    {
        LandAt(GO_Goal, new Vector3(Offset++));
        UserInput.GetInstance().SetUpHero(true); // a battle that stands still hasn't seen the finger
        _On_ButtonClick(forwards: false);
    }

    /// <summary>The hero who is let go now lands on the ground that is seen under an element.</summary>
    private static void LandAt(RectTransform place, Vector3 offset)
    {
        var sight = Camera.Main!.ScreenToRay(place.ToScreen(place.Rect.Center));
        MapFight.GetInstance().SetHeroDownPosi(Picking.Raycast(sight, out var hit) ? hit.Point : default, offset);
    }

    private void ShowWay(Vector2 from, Vector2 to, Vector2 goalSize)
    {
        ShowWay(true);
        GO_Goal.AnchoredPosition = to;
        GO_Goal.SizeDelta = goalSize;
        GO_Goal.LocalScale = Vector3.One;
        var dots = Controls.Get("GO_Way").Transform;
        for (var i = 0; i < dots.ChildCount; i++)
        {
            ((RectTransform)dots.Child(i)).AnchoredPosition = OnWay((i + 1.6f) / (dots.ChildCount + 1.6f));
        }
        GO_Point.Drag(OnWay, place => PlaceOf("Image_Carried").AnchoredPosition = place);

        Vector2 OnWay(float part) => Vector2.Lerp(from, to, part) + new Vector2(0, _bow * MathF.Sin(part * MathF.PI));
    }

    private void ShowWay(bool isShown)
    {
        foreach (var part in new[] { "GO_Way", "GO_Goal", "GO_Point", "Image_Carried" })
        {
            Controls.Get(part).SetActive(isShown);
        }
    }

    private void EndDrag()
    {
        DragDelay = 0;
        _GarrisonHeroItem = null;
        ShowWay(false);
        Controls.Get("GO_Move").SetActive(false);
    }

    /// <summary>No other building can be lifted now, and this one goes to that cell only.</summary>
    private void BeginBuildingMove(GuideStepInfo step)
    {
        MapData.GetInstance().SetDownUI(true);
        BuildingDragScreenPos = null;
        if (BuildingOf(-step.HomeBulidArrow) is { } building)
        {
            SelfSceneController.GetInstance().SetGuideMoveBuilding(building.IndexId, new Vector2(step.MoveX, step.MoveY));
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, LockAtPos, buildingUp: true, showBuildingList: false);
        }
    }

    /// <summary>The camera rests: the way from the building to its new place is seen somewhere else.</summary>
    private void CheckMovePos()
    {
        if (_CurStep is { HomeBulidArrow: < 0 } step && BuildingOf(-step.HomeBulidArrow) is { } building)
        {
            var home = SelfSceneController.GetInstance();
            var seen = Camera.Main!.WorldToScreenPoint(home.GetBuildingPosi(building.BuildingId, new Vector2(step.MoveX, step.MoveY)));
            if (seen == BuildingDragScreenPos)
            {
                return; // the finger goes on
            }
            BuildingDragScreenPos = seen;
            Log.Info($"screenPos:{seen}");
            var to = UIMgr.instance.GetUIPositionByScreenPos(new Vector2(seen.X, seen.Y));
            Log.Info($"MovePoint:{to}");
            ShowWay(home.GetVerticesUI(building.IndexId), to, _worldTarget);
            Controls.Get("Image_Carried").SetActive(false);
        }
    }

    private void OnSMT_BuildingMoveOver()
    {
        if (_CurStep is { HomeBulidArrow: < 0 })
        {
            MapData.GetInstance().SetDownUI(false);
            _On_ButtonClick(forwards: false);
        }
    }

    private static void EndBuildingMove()
    {
        if (BuildingMove.GetInstance().GetGuideBool())
        {
            BuildingMove.GetInstance().CloseGuideMoveBuilding();
            MapData.GetInstance().SetDownUI(false);
        }
    }
}
