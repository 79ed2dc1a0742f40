using Vantor.Game;
using Vantor.Game.Map;
using Vantor.UI.Battle;

namespace Vantor.UI.Guide;

/// <content>
/// Steps in which the player drags a hero's card onto the battlefield. A finger shows the way from the card to the goal, until the player drags the card.
/// The step ends when the card is dropped near the goal, or after 15 seconds.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Seconds until the hero lands without the player's help.</summary>
    private const float _dragSeconds = 15;

    /// <summary>Height of the arc on which the finger shows the way.</summary>
    private const float _arcHeight = 90;

    /// <summary>Height of the screen for which a step's MoveX and MoveY are meant.</summary>
    private const float _referenceHeight = 720;

    private static readonly Vector2 _goalSize = new(190, 150);

    /// <summary>The card of the hero that the player drags.</summary>
    private GarrisonHeroItem? _GarrisonHeroItem;

    /// <summary>An area that covers the card and passes drags on to the card.</summary>
    private DragCtrl? _DragCtrl;

    /// <summary>Goal of the drag, relative to the middle of the card.</summary>
    private Vector2 OutMovePoint;

    /// <summary>Seconds until the hero lands without the player's help; 0 if there is no card to drag.</summary>
    private float DragDelay;

    /// <summary>Despite its name, the number of the next hero whom the player drags in the tutorial.</summary>
    private int Offset = 1;

    /// <summary>Whether the player still has to drag a card.</summary>
    private bool IsCardExpected => DragDelay > 0;

    /// <summary>Whether the player has to drag a hero's card or a building in this step.</summary>
    private static bool IsDrag(GuideStepInfo step) => step.MoveX != 0 || step.MoveY != 0;

    private static bool IsCardDrag(GuideStepInfo step) => IsDrag(step) && step.HomeBulidArrow == 0;

    /// <summary>Shows the way from the step's card to the goal.</summary>
    private void _ShowDrag(GuideStepInfo step)
    {
        if (!IsCardDrag(step))
        {
            return;
        }
        _DragCtrl = _DragCtrl == null ? InitDrag() : _DragCtrl;
        var area = (RectTransform)_DragCtrl.Transform;
        var goal = new Vector2(step.MoveX, step.MoveY) * (((RectTransform)SkinObject.Transform).Size.Y / _referenceHeight);
        area.AnchoredPosition = ClickArea.AnchoredPosition;
        area.SizeDelta = ClickArea.SizeDelta;
        area.Owner.SetActive(true);
        DragDelay = _dragSeconds;
        Log.Info($"NewPos:{OutMovePoint}"); // still the old position, despite the text
        OutMovePoint = goal - ClickArea.AnchoredPosition;
        Log.Info($"OutMovePoint:{OutMovePoint}");
        _GarrisonHeroItem = FindCard(GuideControl == null ? null : GuideControl.Transform);
        ShowWay(ClickArea.AnchoredPosition, goal, _goalSize);
        var carried = Controls.Get<Image>("Image_Carried"); // the hero's picture, which the finger carries to the goal
        carried.Sprite = GuideControl != null && GuideControl.TryGetComponent<Image>(out var picture) ? picture.Sprite : null;
        carried.Owner.SetActive(carried.Sprite != null);
    }

    private DragCtrl InitDrag()
    {
        var drag = Controls.Get("GO_Move").AddComponent<DragCtrl>();
        drag.OnBeginDragEvent += pointer =>
        {
            if (_GarrisonHeroItem != null)
            {
                SetWayVisible(false);
                _GarrisonHeroItem.OnBeginDrag(pointer);
            }
        };
        drag.OnDragingEvent += pointer => _GarrisonHeroItem.IfThere(card => card.OnDraging(pointer));
        drag.OnEndDragEvent += pointer => // the player has lifted their finger, even if the drag was interrupted
        {
            if (IsCardExpected)
            {
                SetButtonVisible(true); // shows the click area again, which was hidden during the drag
            }
            SetWayVisible(IsCardExpected);
            _GarrisonHeroItem.IfThere(card => card.OnEndDrag(pointer));
        };
        drag.OnDragEndEvent += OnDragEndEvent; // only after a complete drag
        return drag;
    }

    /// <summary>Returns the card to which an element belongs, or null.</summary>
    private static GarrisonHeroItem? FindCard(Transform? element)
    {
        while (element != null && element.Owner.GetComponent<GarrisonHeroItem>() == null)
        {
            element = element.Parent;
        }
        return element == null ? null : element.Owner.GetComponent<GarrisonHeroItem>();
    }

    /// <summary>Ends the step if the player has dropped the card close enough to the goal.</summary>
    /// <param name="x">Horizontal distance of the player's finger from the middle of the card; <paramref name="y"/> is the vertical one.</param>
    private void OnDragEndEvent(Vector2 screen, int x, int y)
    {
        if (_CurStep is not { } step || !IsCardDrag(step))
        {
            return;
        }
        if (MathF.Abs(x - OutMovePoint.X) <= step.MoveMistake && MathF.Abs(y - OutMovePoint.Y) <= step.MoveMistake)
        {
            DragEnd();
        }
        else
        {
            _GarrisonHeroItem.IfThere(static card => BattleInfoPanel.Unselect(card.data)); // the battle does this itself, unless it is paused
        }
    }

    /// <summary>Sends the hero to the goal when the time has run out. Called every frame.</summary>
    private void DelayDoDrag()
    {
        if (!IsCardExpected)
        {
            return;
        }
        DragDelay -= Time.Delta;
        if (!IsCardExpected)
        {
            var card = _GarrisonHeroItem;
            DragEnd();
            card.IfThere(static card => card.LandAt(MapData.GetInstance().GetPosi())); // at the place that DragEnd has set
        }
    }

    /// <summary>Sets where the hero lands, and ends the step.</summary>
    private void DragEnd()
    {
        var heroNumber = Offset++;
        SetLandingPlace(_secondSpot, heroNumber); // the second bright spot on the screen marks the goal
        UserInput.GetInstance().SetUpHero(true); // a paused battle hasn't noticed that the player has lifted their finger
        EndStep();
    }

    /// <summary>Sets where the next hero lands. Heroes 1 and 2 land at fixed places, all others on the ground under the element.</summary>
    private static void SetLandingPlace(RectTransform element, int heroNumber)
    {
        var ray = Camera.Main!.ScreenToRay(element.ToScreen(element.Rect.Center));
        var ground = Picking.Raycast(ray, out var hit) ? hit.Point : default;
        MapFight.GetInstance().SetHeroDownPosi(ground, offset: new Vector3(heroNumber)); // an offset of 1 or 2 selects a fixed place
    }

    /// <summary>Lets the finger show the way to a goal, again and again. Dots mark the way.</summary>
    private void ShowWay(Vector2 from, Vector2 to, Vector2 goalSize)
    {
        const float gapAtStart = 1.6f; // distance from the start to the first dot; 1 is the distance between two dots
        SetWayVisible(true);
        _secondSpot.AnchoredPosition = to;
        _secondSpot.SizeDelta = goalSize;
        _secondSpot.LocalScale = Vector3.One;
        var dots = Controls.Get("GO_Way").Transform;
        for (var i = 0; i < dots.ChildCount; i++)
        {
            ((RectTransform)dots.Child(i)).AnchoredPosition = OnWay((i + gapAtStart) / (dots.ChildCount + gapAtStart));
        }
        _finger.Drag(OnWay, position => GetElement("Image_Carried").AnchoredPosition = position);

        Vector2 OnWay(float progress) => Vector2.Lerp(from, to, progress) + new Vector2(0, _arcHeight * MathF.Sin(progress * MathF.PI));
    }

    private void SetWayVisible(bool isVisible)
    {
        foreach (var control in new[] { "GO_Way", "GO_Goal", "GO_Point", "Image_Carried" }) // dots, goal, finger and picture
        {
            Controls.Get(control).SetActive(isVisible);
        }
    }

    private void ClearDrag()
    {
        DragDelay = 0;
        _GarrisonHeroItem = null;
        SetWayVisible(false);
        Controls.Get("GO_Move").SetActive(false);
    }
}
