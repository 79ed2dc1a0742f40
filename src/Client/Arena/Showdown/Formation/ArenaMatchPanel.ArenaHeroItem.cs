using R3;
using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.UI.Scroller.Selection;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.ArenaHeroData;

namespace Vantor.UI.Arena.Showdown;

/// <content>The part with the cards of the heroes.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>The card of a hero for the formation. The player clicks the card or drags it to the field.</summary>
    public sealed class ArenaHeroItem : DragSelectionCellView
    {
        /// <summary>Drags that are steeper than this value move the card. Flatter drags scroll the list. 0 is horizontal, 1 is vertical.</summary>
        private const float _minSteepness = 0.8f;

        /// <summary>Length of a drag at which the card begins to shrink and the hero appears on the field.</summary>
        private const float _appearDistance = 100;
        /// <summary>Length of a drag at which the card has shrunk to nothing.</summary>
        private const float _vanishDistance = 120;

        private ArenaHeroData data = null!;
        private ScrollView _list = null!;
        private Action<ArenaHeroData> _onDragBegun = static _ => { };
        /// <summary>The subscription to the status of the card.</summary>
        private IDisposable? ob_Status;

        /// <summary>Whether the current drag has been long enough to show the hero on the field.</summary>
        private bool dragingOutDist;

        /// <summary>The time after a click in which another click doesn't undo it.</summary>
        private ClickPause _clickPause;

        /// <summary>The card's position in its cell, which is restored after a drag.</summary>
        private Vector2 _positionInCell;

        /// <summary>Whether the current drag moves the card instead of scrolling the list.</summary>
        public bool _dragCard { get; private set; }

        protected override RectTransform? dragObj => (RectTransform)Owner.Controls().Get("img_HeroIcon").Transform;

        /// <param name="onDragBegun">Called with the card when a drag begins to move it, instead of scrolling the list.</param>
        public void SetData(ArenaHeroData card, ScrollView list, Action<ArenaHeroData> onDragBegun)
        {
            (data, _list, _onDragBegun) = (card, list, onDragBegun);
            var hero = card.heroInfo;
            var (controls, icons) = (Owner.Controls(), UIResourcesMgr.GetInstance());
            controls.Get<Image>("img_HeroIcon").Sprite = icons.GetHeroIcon_Middle(hero.configId);
            controls.Get<Image>("img_Quality").Sprite = icons.GetHeroQuality(hero.quality, QualityItemType.Small);
            controls.Get<Image>("img_Race").Sprite = icons.GetHeroRaceIcon(hero.race);
            controls.Get<Image>("img_Star").Sprite = icons.GetHeroStarIcon(hero.star);
            controls.Get<Image>("img_StarNum").Sprite = icons.GetHeroStarNumIcon(hero.star);
            controls.Get("img_TimeLimited").SetActive(hero.timeLimited);
            controls.Get<Label>("txt_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.level}";
            ob_Status?.Dispose();
            ob_Status = card.eStatus.Subscribe(ChangeStatus);
        }

        protected override void Created() => dragObj!.Owner.GetOrAddComponent<EventTrigger>().Add(PointerEventKind.Click, pointer =>
        {
            if (!pointer.IsDragging && _clickPause.TakeClick()) // a drag that ends on the card also raises this event
            {
                SelectOperation(data.eStatus.Value == E_Status.Normal);
            }
        });

        protected override void Destroyed()
        {
            ob_Status?.Dispose();
            if (dragingOutDist)
            {
                data.heroInfo.DespawnModels(); // the screen was closed during the drag
            }
        }

        private void ChangeStatus(E_Status status)
        {
            Owner.Controls().Get("img_Active").SetActive(status == E_Status.Selecting);
            Owner.Controls().Get("img_Selected").SetActive(status == E_Status.Selected);
        }

        /// <summary>Asks the screen to select the card or, if <paramref name="isChosen"/> is false, to deselect it or take its hero off the field.</summary>
        private void SelectOperation(bool isChosen) => MessageBroker.Default.Publish(new BattleMessageEnum.SelectingChange
        {
            selectType = (short)SelectOp.SelectType.Card,
            index = data.index,
            select = isChosen,
        });

        protected override void OnBeginDrag(PointerEvent pointer)
        {
            _dragCard = dragingOutDist = false;
            _positionInCell = dragObj!.AnchoredPosition;
            ((IBeginDrag)_list).OnBeginDrag(pointer);
        }

        protected override void OnDraging(PointerEvent pointer)
        {
            // Selected means that the hero is on the field already. The card can't be dragged there again.
            var scrollsList = !_dragCard && (data.eStatus.Value == E_Status.Selected || MathF.Abs(pointer.Delta.Y) <= _minSteepness * pointer.Delta.Length());
            if (scrollsList)
            {
                ((IDrag)_list).OnDrag(pointer);
                return;
            }
            if (!_dragCard)
            {
                _dragCard = true;
                _onDragBegun(data);
            }
            var distance = Vector2.Distance(pointer.Position, pointer.PressPosition);
            dragingOutDist |= distance >= _appearDistance;
            base.OnDraging(pointer);
            dragObj!.LocalScale = new Vector3(Math.Clamp((_vanishDistance - distance) / (_vanishDistance - _appearDistance), 0, 1));
            if (dragingOutDist && Camera.Main!.ScreenToGround(pointer.Position) is { } point)
            {
                data.heroInfo.SpawnModels(point);
            }
        }

        protected override void OnEndDrag(PointerEvent pointer)
        {
            ((IEndDrag)_list).OnEndDrag(pointer);
            if (!_dragCard)
            {
                return;
            }
            _dragCard = dragingOutDist = false;
            dragObj!.AnchoredPosition = _positionInCell;
            dragObj.LocalScale = Vector3.One;
            data.heroInfo.DespawnModels();
            if (pointer.IsCancelled)
            {
                return;
            }
            HeroBaseActor.Find(pointer.Position).IfThere(marker => // the marker of the place on which the hero was dropped
            {
                SelectOperation(isChosen: false); // the drag has selected the card, but the place must be selected first
                marker.OnPointerClick(null); // selects the place
                SelectOperation(isChosen: true);
            });
        }
    }
}
