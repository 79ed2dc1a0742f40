using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.UI.Battle;

namespace Vantor.UI.Arena.Showdown;

/// <content>The part for the field behind the screen. The player clicks the places on the field, and drags heroes between them.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>The first digits of the table ids of buildings that are places for heroes.</summary>
    private const string _placePrefix = "99";

    /// <summary>Height of the markers, on which the heroes stand. Before scaling, the models of the markers are 0.32 high.</summary>
    private const float _markerHeight = 0.32f * BattleLook.ArenaSize;

    /// <summary>The markers of the player's places.</summary>
    private readonly List<HeroBaseActor> heroBases = [];

    /// <summary>The markers of the opponent's places, which can't be clicked.</summary>
    private readonly List<Actor> _otherMarkers = [];

    /// <summary>Deselects a marker when another one is selected.</summary>
    private SingleSelectionController<HeroBaseActor, HeroBaseActor.E_Status>? _controller;

    /// <summary>The marker at which the last drag began; null for none.</summary>
    private HeroBaseActor? _dragged;

    /// <summary>Creates a marker on each place. Sorts the player's markers from front to back, the order in which they are filled.</summary>
    private void CreateHeroBase()
    {
        var ownNumber = compData!.TryGetRoleData(compData.ownerUID)?.battlePlayerTmpID;
        var occupiedPlaces = compData.GetOpponent()?.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).Select(static army => army.BaseId).ToHashSet() ?? [];
        var places = FindPlaces().OrderByDescending(static found => found.Place.position.X).ThenByDescending(static found => found.Place.position.Z);
        foreach (var (playerNumber, place) in places)
        {
            var model = Sys_ActorPoolMgr.GetPool(playerNumber == ownNumber ? BevID.Hero_Base : BevID.Enemy_Base)?.Rent();
            if (model == null)
            {
                continue;
            }
            model.Transform.Position = place.position;
            model.Transform.LocalScale = new Vector3(BattleLook.ArenaSize);
            if (playerNumber == ownNumber)
            {
                var marker = model.Owner.GetOrAddComponent<HeroBaseActor>().Init(heroBases.Count, model, place);
                marker.GetHeroInfoFunc = baseId => arenaBinds.GetValueOrDefault(baseId)?.heroInfo;
                heroBases.Add(marker);
            }
            else
            {
                model.Transform.Find("Selected")!.Owner.SetActive(occupiedPlaces.Contains(place.baseId)); // marks the places that have a hero
                _otherMarkers.Add(model);
            }
        }
        MoveOpponentHeroesToHeight(_markerHeight);
        _controller = new([.. heroBases], nameof(HeroBaseActor.eStatus)); // eStatus says whether a marker is selected
        var field = Controls.Get("Pnl_Field").GetOrAddComponent<EventTrigger>();
        field.Add(PointerEventKind.Click, pointer =>
        {
            if (_dragged == null || !_dragged.drag) // a drag also ends with a click
            {
                HeroBaseActor.Find(pointer.Position).IfThere(marker => marker.OnPointerClick(pointer));
            }
        });
        field.Add(PointerEventKind.BeginDrag, pointer => (_dragged = HeroBaseActor.Find(pointer.PressPosition)).IfThere(marker => marker.OnBeginDrag(pointer)));
        field.Add(PointerEventKind.Drag, pointer => _dragged.IfThere(marker => marker.OnDrag(pointer)));
        field.Add(PointerEventKind.EndDrag, pointer => _dragged.IfThere(marker => marker.OnEndDrag(pointer)));
    }

    /// <summary>Returns the places for heroes, each with its player's number. In the battle's data, a place is a building.</summary>
    private static IEnumerable<(int PlayerNumber, Base Place)> FindPlaces()
    {
        foreach (var entity in Sys_DataMgr.Get_AllEntity(E_Entity.Build))
        {
            if (entity.Get<Comp_Subjection>() is { } subjection && subjection.tableID.ToString().StartsWith(_placePrefix, StringComparison.Ordinal) &&
                entity.Get<Comp_ActorNode>() is { } node)
            {
                yield return (subjection.playerID, new Base(subjection.armyID, node.actorTrans.Pos with { Y = 0 }));
            }
        }
    }

    /// <summary>Puts the opponent's heroes on their markers, or back on the ground.</summary>
    private static void MoveOpponentHeroesToHeight(float height)
    {
        // Before the battle starts, Get_AllEntity only returns the opponent's heroes.
        foreach (var hero in Sys_DataMgr.Get_AllEntity(E_Entity.Hero))
        {
            if (hero.Get<Comp_ActorNode>() is { } node)
            {
                node.actorTrans.Pos = node.actorTrans.Pos with { Y = height };
            }
        }
    }

    private void RemoveHeroPlaceMarkers()
    {
        MoveOpponentHeroesToHeight(0);
        _controller?.Dispose();
        heroBases.ForEach(static marker => Sys_ActorPoolMgr.ReturnActor(marker.actor));
        _otherMarkers.ForEach(Sys_ActorPoolMgr.ReturnActor);
        heroBases.Clear();
        _otherMarkers.Clear();
    }
}
