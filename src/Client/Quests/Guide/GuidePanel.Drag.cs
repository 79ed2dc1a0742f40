using Vantor.Game;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.UI.Battle;

namespace Vantor.UI.Guide;

/// <content>
/// The part with the steps in which the player drags a hero's card onto the field, or a building to another place. A finger shows the way until the
/// player does so.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Seconds until the hero lands without the player's help.</summary>
    private const float _dragSeconds = 15;

    /// <summary>Height of the arc on which the finger shows the way.</summary>
    private const float _arcHeight = 90;

    /// <summary>Height of the screen for which the table's goals are meant. They are scaled to the actual height.</summary>
    private const float _referenceHeight = 720;

    private static readonly Vector2 _goalSize = new(190, 150);

    /// <summary>The area over the card, which receives the drag.</summary>
    private DragCtrl? _DragCtrl;

    /// <summary>The card of the hero that the player drags.</summary>
    private GarrisonHeroItem? _GarrisonHeroItem;

    /// <summary>Goal of the drag, relative to the centre of the card.</summary>
    private Vector2 OutMovePoint;

    /// <summary>Seconds until the hero lands without the player's help; 0 while there is nothing to drag.</summary>
    private float DragDelay;

    /// <summary>The last known screen position of a building's goal; null before it is shown.</summary>
    private Vector3? BuildingDragScreenPos;

    /// <summary>Number of the next hero whom the player drags. Heroes 1 and 2 land at fixed places, all others at the goal of the drag.</summary>
    private int Offset = 1;

    /// <summary>
    /// Whether the player has to drag something in this step: a hero's card if HomeBulidArrow is 0, a building if it is negative. For example, -7 stands
    /// for a building of the kind 7.
    /// </summary>
    private static bool IsDrag(GuideStepInfo step) => step.MoveX != 0 || step.MoveY != 0;

    /// <summary>Shows the way from the card to the goal. Does nothing in steps without a card to drag.</summary>
    private void _ShowDrag(GuideStepInfo step)
    {
        if (!IsDrag(step) || step.HomeBulidArrow != 0)
        {
            return;
        }
        _DragCtrl = _DragCtrl == null ? InitDrag() : _DragCtrl;
        var area = (RectTransform)_DragCtrl.Transform;
        var goal = new Vector2(step.MoveX, step.MoveY) * (((RectTransform)SkinObject.Transform).Size.Y / _referenceHeight);
        area.AnchoredPosition = _Button.AnchoredPosition;
        area.SizeDelta = _Button.SizeDelta;
        area.Owner.SetActive(true);
        DragDelay = _dragSeconds;
        Log.Info($"NewPos:{OutMovePoint}"); // still the previous goal
        OutMovePoint = goal - _Button.AnchoredPosition;
        Log.Info($"OutMovePoint:{OutMovePoint}");
        _GarrisonHeroItem = FindCard(GuideControl == null ? null : GuideControl.Transform);
        ShowWay(_Button.AnchoredPosition, goal, _goalSize);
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
        drag.OnDragingEvent += finger => _GarrisonHeroItem.IfThere(card => card.OnDraging(finger));
        drag.OnEndDragEvent += finger => // the finger was lifted, even if the drag was interrupted
        {
            ShowWay(DragDelay > 0);
            _GarrisonHeroItem.IfThere(card => card.OnEndDrag(finger));
        };
        drag.OnDragEndEvent += OnDragEndEvent; // only after a complete drag
        return drag;
    }

    private static GarrisonHeroItem? FindCard(Transform? element)
    {
        while (element != null && element.Owner.GetComponent<GarrisonHeroItem>() == null)
        {
            element = element.Parent;
        }
        return element == null ? null : element.Owner.GetComponent<GarrisonHeroItem>();
    }

    /// <summary>Ends the drag without the player's help when its time has run out.</summary>
    private void DelayDoDrag()
    {
        if (DragDelay > 0 && (DragDelay -= Time.Delta) <= 0)
        {
            var card = _GarrisonHeroItem;
            DragEnd();
            card.IfThere(static card => card.LandAt(MapData.GetInstance().GetPosi())); // at the place that DragEnd has set
        }
    }

    /// <summary>Ends the step if the player has dragged the card close enough to the goal. Otherwise the player can try again.</summary>
    /// <param name="x">Horizontal distance of the finger from the centre of the card; <paramref name="y"/> is the vertical one.</param>
    private void OnDragEndEvent(Vector2 screen, int x, int y)
    {
        if (_CurStep is { HomeBulidArrow: 0 } step && IsDrag(step)
            && MathF.Abs(x - OutMovePoint.X) <= step.MoveMistake && MathF.Abs(y - OutMovePoint.Y) <= step.MoveMistake)
        {
            DragEnd();
        }
    }

    /// <summary>Sets where the hero lands, and ends the step.</summary>
    private void DragEnd()
    {
        SetLandingPlace(GO_Goal, heroNumber: Offset++);
        UserInput.GetInstance().SetUpHero(true); // a paused battle hasn't noticed that the finger was lifted
        _On_ButtonClick(clicksControl: false);
    }

    /// <summary>Sets where the next hero lands: on the ground that is visible under an element.</summary>
    /// <param name="heroNumber">With 1 or 2, the hero lands at a fixed place of the tutorial instead.</param>
    private static void SetLandingPlace(RectTransform element, int heroNumber)
    {
        var ray = Camera.Main!.ScreenToRay(element.ToScreen(element.Rect.Center));
        MapFight.GetInstance().SetHeroDownPosi(Picking.Raycast(ray, out var hit) ? hit.Point : default, offset: new Vector3(heroNumber));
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
            ((RectTransform)dots.Child(i)).AnchoredPosition = OnWay((i + 1.6f) / (dots.ChildCount + 1.6f)); // 1.6 leaves a gap beside the card
        }
        GO_Point.Drag(OnWay, position => GetElement("Image_Carried").AnchoredPosition = position);

        Vector2 OnWay(float progress) => Vector2.Lerp(from, to, progress) + new Vector2(0, _arcHeight * MathF.Sin(progress * MathF.PI));
    }

    private void ShowWay(bool isShown)
    {
        foreach (var control in new[] { "GO_Way", "GO_Goal", "GO_Point", "Image_Carried" })
        {
            Controls.Get(control).SetActive(isShown);
        }
    }

    private void ClearDrag()
    {
        DragDelay = 0;
        _GarrisonHeroItem = null;
        ShowWay(false);
        Controls.Get("GO_Move").SetActive(false);
    }

    /// <summary>Starts a step in which the player moves a building. Only this building can be moved, and only to the given cell.</summary>
    private void BeginBuildingMove(GuideStepInfo step)
    {
        MapData.GetInstance().SetDownUI(true); // touches on this panel also reach the island
        BuildingDragScreenPos = null;
        if (FindBuilding(-step.HomeBulidArrow) is { } building)
        {
            SelfSceneController.GetInstance().SetGuideMoveBuilding(building.IndexId, new Vector2(step.MoveX, step.MoveY));
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, LockAtPos, buildingUp: true, showBuildingList: false);
        }
    }

    /// <summary>Updates the way from the building to its goal after the camera has moved.</summary>
    private void CheckMovePos()
    {
        if (_CurStep is { HomeBulidArrow: < 0 } step && FindBuilding(-step.HomeBulidArrow) is { } building)
        {
            var home = SelfSceneController.GetInstance();
            var screenPosition = Camera.Main!.WorldToScreenPoint(home.GetBuildingPosi(building.BuildingId, new Vector2(step.MoveX, step.MoveY)));
            if (screenPosition == BuildingDragScreenPos)
            {
                return; // the finger continues its movement
            }
            BuildingDragScreenPos = screenPosition;
            Log.Info($"screenPos:{screenPosition}");
            var to = UIMgr.instance.GetUIPositionByScreenPos(new Vector2(screenPosition.X, screenPosition.Y));
            Log.Info($"MovePoint:{to}");
            ShowWay(home.GetVerticesUI(building.IndexId), to, _worldTargetSize);
            Controls.Get("Image_Carried").SetActive(false);
        }
    }

    private void OnSMT_BuildingMoveOver()
    {
        if (_CurStep is { HomeBulidArrow: < 0 })
        {
            MapData.GetInstance().SetDownUI(false);
            _On_ButtonClick(clicksControl: false);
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
