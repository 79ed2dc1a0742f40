using R3;
using Vantor.Battle;
using Vantor.Battle.Pools;
using Vantor.UI.Arena.Showdown;

namespace Vantor.Arena.Bussiness;

/// <summary>The marker of a place for one of the player's heroes.</summary>
public sealed class HeroBaseActor : Component, ISingleSelection<HeroBaseActor.E_Status>
{
    /// <summary>The status of the place. Only one place at a time can be SELECTING.</summary>
    public ReactiveProperty<E_Status> eStatus = new(E_Status.NORMAL);

    // The parts of the marker. One of them is visible, depending on the status.
    private SceneObject _free = null!; // NORMAL
    private SceneObject selectedObj = null!; // SELECTED: a hero stands here
    private SceneObject selectObj = null!; // SELECTING: the empty place is selected

    public enum E_Status
    {
        /// <summary>Not used.</summary>
        eNull = -1,
        /// <summary>The place has no hero and is not selected.</summary>
        NORMAL = 0,

        /// <summary>The place is selected and has no hero yet.</summary>
        SELECTING = 1,

        /// <summary>A hero stands on the place. The name doesn't mean that the place is selected.</summary>
        SELECTED = 2,
    }

    /// <summary>The model of the marker, which returns to its pool when the formation screen closes.</summary>
    public Actor actor { get; private set; } = null!;

    /// <summary>The index among the player's markers.</summary>
    public int index { get; private set; }

    public ArenaMatchPanel.Base baseInfo { get; private set; } = null!;

    /// <summary>Whether the player is dragging the hero who stands here.</summary>
    public bool drag { get; private set; }

    /// <summary>Callback that returns the hero on a place by the place's id (the "base id"); null if there is none.</summary>
    public Func<int, ArenaMatchPanel.Hero?> GetHeroInfoFunc { get; set; } = static _ => null;

    /// <summary>Returns the marker at a point of the screen, or the marker of the hero seen there; null for none.</summary>
    public static HeroBaseActor? Find(Vector2 point)
    {
        const float markerRadius = 1.95f * BattleLook.ArenaSize;
        var markerOfHero = Picking.RaycastAll(Camera.Main!.ScreenToRay(point)).OrderBy(static hit => hit.Distance)
            .Select(static hit => hit.Collider.GetComponent<HeroBaseActor>()).FirstOrDefault(static marker => marker != null && marker.eStatus.Value == E_Status.SELECTED);
        if (markerOfHero != null || Camera.Main!.ScreenToGround(point) is not { } position)
        {
            return markerOfHero;
        }
        return Scene.FindAll<HeroBaseActor>().Where(marker => Vector3.Distance(marker.Transform.Position, position) < markerRadius)
            .MinBy(marker => Vector3.Distance(marker.Transform.Position, position));
    }

    public HeroBaseActor Init(int index, Actor actor, ArenaMatchPanel.Base baseInfo)
    {
        (this.index, this.actor, this.baseInfo) = (index, actor, baseInfo);
        _free = Transform.Find("Free")!.Owner;
        selectedObj = Transform.Find("Selected")!.Owner;
        selectObj = Transform.Find("Select")!.Owner;
        eStatus = new(E_Status.NORMAL);
        ChangeEStatus(E_Status.NORMAL);
        return this;
    }

    public void ChangeEStatus(E_Status status)
    {
        eStatus.Value = status;
        _free.SetActive(status == E_Status.NORMAL);
        selectObj.SetActive(status == E_Status.SELECTING);
        selectedObj.SetActive(status == E_Status.SELECTED);
    }

    /// <summary>Selects a free place, or deselects it again. A click on a place with a hero does nothing.</summary>
    /// <param name="pointer">
    /// The click; null if the code selects the place, for example after a drag. The code can also select a place with a hero, to move or replace the hero.
    /// </param>
    public void OnPointerClick(PointerEvent? pointer)
    {
        switch (eStatus.Value)
        {
            case E_Status.NORMAL:
                ChangeEStatus(E_Status.SELECTING);
                PublishSelection();
                break;
            case E_Status.SELECTING when pointer != null:
                ChangeEStatus(E_Status.NORMAL);
                break;
            default:
                if (pointer == null)
                {
                    PublishSelection();
                }
                break;
        }
    }

    /// <summary>Deselects this place when another one has been selected.</summary>
    public void OtherValueChanged(E_Status _obj)
    {
        if (_obj == E_Status.SELECTING && eStatus.Value == E_Status.SELECTING)
        {
            ChangeEStatus(E_Status.NORMAL);
        }
    }

    public void OnBeginDrag(PointerEvent pointer) => drag = eStatus.Value == E_Status.SELECTED && GetHeroInfoFunc(baseInfo.baseId) != null;

    public void OnDrag(PointerEvent pointer)
    {
        if (drag && Camera.Main!.ScreenToGround(pointer.Position) is { } point)
        {
            MoveHero(point);
        }
    }

    /// <summary>Ends the drag of a hero. If the finger is above another marker, selects both places, and the formation screen moves the hero.</summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        if (!drag)
        {
            return;
        }
        drag = false;
        var target = pointer.IsCancelled ? null : Find(pointer.Position);
        if (target == null || target == this)
        {
            MoveHero(baseInfo.position);
            return;
        }
        OnPointerClick(null);
        target.OnPointerClick(null);
    }

    private void MoveHero(Vector3 point) => GetHeroInfoFunc(baseInfo.baseId)?.MoveTo(point);

    /// <summary>Tells the formation screen that the place was selected.</summary>
    private void PublishSelection() => MessageBroker.Default.Publish(new BattleMessageEnum.SelectingChange
    {
        selectType = (short)ArenaMatchPanel.SelectOp.SelectType.Base,
        index = index,
        select = true,
    });
}
