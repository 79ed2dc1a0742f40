using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.ArenaHeroData;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.SelectOp;

namespace Vantor.UI.Arena.Showdown;

/// <content>
/// The part that assigns heroes to places. The player clicks a card and an empty place, in either order, or drags a card or a hero to a place.
/// When a card is dropped, the place is selected first, and then the card. When a hero is dropped, first the old place is selected, and then the new place.
/// Each place has a marker, a <see cref="HeroBaseActor"/>. It is SELECTED while a hero stands there, and SELECTING while the empty place is selected.
/// </content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>The heroes on the field, by the id of their place (a "base").</summary>
    private readonly Dictionary<int, Bind> arenaBinds = [];

    /// <summary>
    /// The selected card or place; empty for none. The next selection completes it: a card and a place put the hero there, and two places move a hero.
    /// </summary>
    private readonly List<SelectOp> selectOps = [];

    private const int _noRoomForHeroText = 320527;

    /// <summary>Handles the message that a card or a place has been selected, or a card deselected.</summary>
    private void OnSelectingChange(BattleMessageEnum.SelectingChange choice)
    {
        var op = new SelectOp(choice.index, (SelectType)choice.selectType);
        // A hero can have two cards, and each has the id of the other (inlineArmy). If the player has selected one, the other only looks selected
        // (inlineOP). A click on it then counts for the first.
        if (op.type == SelectType.Card && totalHeroDatas[op.selectIndex] is { inlineOP: true } card)
        {
            op = op with { selectIndex = FindCard(card.inlineArmy)!.index };
        }
        if (choice.select)
        {
            Select(op);
            if (arenaBinds.Count == BIND_COUNT && selectOps is [{ type: SelectType.Card }])
            {
                Toast(_noRoomForHeroText); // the team is full, so the hero can only replace another one
            }
        }
        else if (op.type == SelectType.Card)
        {
            Deselect(op);
        }
    }

    /// <summary>Adds a selection. A card and a place put the hero there; two places move a hero from the first to the second.</summary>
    private void Select(SelectOp op)
    {
        RemoveStaleSelections(op);
        selectOps.Add(op);
        if (op.type == SelectType.Card)
        {
            OnSelectedChange(totalHeroDatas[op.selectIndex], E_Status.Selecting);
        }
        if (selectOps is not [var older, var newer])
        {
            return;
        }
        if (older.type != newer.type)
        {
            var (card, marker) = newer.type == SelectType.Base ? (older, newer) : (newer, older);
            PlaceHero(totalHeroDatas[card.selectIndex], heroBases[marker.selectIndex]);
        }
        else if (newer.type == SelectType.Card || older == newer)
        {
            selectOps.RemoveAt(0);
        }
        else
        {
            MoveHero(heroBases[older.selectIndex], heroBases[newer.selectIndex]);
        }
    }

    /// <summary>Removes selections that the new one can't complete: a card that was selected before a drag, and places that have been deselected.</summary>
    private void RemoveStaleSelections(SelectOp op)
    {
        // A place with a hero is only selected when a drag ends, and always before the dropped card. So a card that is selected now isn't part of the drag.
        if (op.type == SelectType.Base && heroBases[op.selectIndex].eStatus.Value == HeroBaseActor.E_Status.SELECTED && selectOps is [{ type: SelectType.Card } card])
        {
            OnSelectedChange(totalHeroDatas[card.selectIndex], E_Status.Normal);
            selectOps.Clear();
        }
        selectOps.RemoveAll(other => other.type == SelectType.Base && heroBases[other.selectIndex].eStatus.Value == HeroBaseActor.E_Status.NORMAL);
    }

    /// <summary>Deselects a card, or removes its hero from the field.</summary>
    private void Deselect(SelectOp op)
    {
        var card = totalHeroDatas[op.selectIndex];
        if (arenaBinds.Values.FirstOrDefault(bind => bind.heroInfo == card.heroInfo) is { } bind)
        {
            RemoveBind(bind.baseInfo.baseId);
            return;
        }
        OnSelectedChange(card, E_Status.Normal);
        if (selectOps.Contains(op))
        {
            SelectNextFreePlace();
        }
    }

    /// <summary>Clears the selection, then selects the next free place, so that a click on a card fills it.</summary>
    private void SelectNextFreePlace()
    {
        if (selectOps is [{ type: SelectType.Card } card] && totalHeroDatas[card.selectIndex] is { eStatus.Value: E_Status.Selecting } waiting)
        {
            OnSelectedChange(waiting, E_Status.Normal);
        }
        selectOps.Clear();
        if (arenaBinds.Count < BIND_COUNT)
        {
            heroBases.Find(static marker => marker.eStatus.Value != HeroBaseActor.E_Status.SELECTED).IfThere(static free => free.OnPointerClick(null));
        }
    }

    /// <summary>Selects a card that is dragged out of the list, and deselects the place that was selected.</summary>
    private void SelectDragged(ArenaHeroData card)
    {
        heroBases.Find(static marker => marker.eStatus.Value == HeroBaseActor.E_Status.SELECTING).IfThere(static marker => marker.ChangeEStatus(HeroBaseActor.E_Status.NORMAL));
        Select(new SelectOp(card.index, SelectType.Card));
    }

    /// <summary>Puts a hero on a place. The hero who stands there leaves the field.</summary>
    private void PlaceHero(ArenaHeroData card, HeroBaseActor marker)
    {
        if (arenaBinds.TryGetValue(marker.baseInfo.baseId, out var former))
        {
            OutOfBattle(former);
        }
        if (arenaBinds.Count < BIND_COUNT)
        {
            NewBind(card, marker);
        }
        else
        {
            Toast(_noRoomForHeroText);
            OnSelectedChange(card, E_Status.Normal);
            card.heroInfo.DespawnModels();
            marker.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
        }
        SelectNextFreePlace();
    }

    /// <summary>Moves a hero to another place. If a hero stands there, the two change places.</summary>
    private void MoveHero(HeroBaseActor from, HeroBaseActor to)
    {
        if (!arenaBinds.TryGetValue(from.baseInfo.baseId, out var bind))
        {
            from.ChangeEStatus(HeroBaseActor.E_Status.NORMAL); // there is no hero to move, so only the second place stays selected
            selectOps.RemoveAt(0);
            return;
        }
        bind.heroInfo.MoveTo(to.baseInfo.position);
        if (arenaBinds.TryGetValue(to.baseInfo.baseId, out var other))
        {
            other.heroInfo.MoveTo(from.baseInfo.position);
            (bind.heroInfo, other.heroInfo) = (other.heroInfo, bind.heroInfo);
        }
        else
        {
            from.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
            to.ChangeEStatus(HeroBaseActor.E_Status.SELECTED);
            RemoveArenaBind(from.baseInfo.baseId);
            AddNewArenaBind(to.baseInfo.baseId, new Bind(to.baseInfo, bind.heroInfo));
        }
        SelectNextFreePlace();
    }

    /// <summary>Removes the hero on a place from the field, and selects the next free place.</summary>
    private void RemoveBind(int baseId)
    {
        OutOfBattle(arenaBinds[baseId]);
        SelectNextFreePlace();
    }

    private void Clear() => arenaBinds.Keys.ToList().ForEach(RemoveBind);

    /// <summary>Puts a hero on a free place.</summary>
    private void NewBind(ArenaHeroData card, HeroBaseActor marker)
    {
        OnSelectedChange(card, E_Status.Selected);
        marker.ChangeEStatus(HeroBaseActor.E_Status.SELECTED);
        card.heroInfo.SpawnModels(marker.baseInfo.position);
        AddNewArenaBind(marker.baseInfo.baseId, new Bind(marker.baseInfo, card.heroInfo));
    }

    /// <summary>Removes a hero from the field.</summary>
    private void OutOfBattle(Bind bind)
    {
        heroBases.Find(marker => marker.baseInfo == bind.baseInfo)!.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
        OnSelectedChange(FindCard(bind.heroInfo.armyId)!, E_Status.Normal);
        bind.heroInfo.DespawnModels();
        RemoveArenaBind(bind.baseInfo.baseId);
    }

    private void AddNewArenaBind(int baseId, Bind bind)
    {
        if (!arenaBinds.TryAdd(baseId, bind))
        {
            throw new InvalidOperationException($"已存在该_key:{baseId} 的绑定"); // the place already has a hero
        }
        ShowOwnSide();
    }

    private void RemoveArenaBind(int baseId)
    {
        if (!arenaBinds.Remove(baseId))
        {
            throw new InvalidOperationException($"不存在该_key:{baseId}的绑定"); // the place has no hero
        }
        ShowOwnSide();
    }

    /// <summary>
    /// Sets the status of a card: Selecting while its hero has no place yet, Selected on the field. A hero can have a second card, as a guest hero. Only
    /// one of the two can take part in a battle, so the other card then looks selected as well.
    /// </summary>
    private void OnSelectedChange(ArenaHeroData card, E_Status status)
    {
        card.eStatus.Value = status;
        if (FindCard(card.inlineArmy) is { } counterpart)
        {
            counterpart.inlineOP = status != E_Status.Normal;
            counterpart.eStatus.Value = counterpart.inlineOP ? E_Status.Selected : E_Status.Normal;
        }
    }

    private ArenaHeroData? FindCard(int armyId) => totalHeroDatas.Find(card => card.heroInfo.armyId == armyId);

    /// <summary>Restores the formation of the last battle, as far as its heroes and places still exist.</summary>
    private void AfterInit()
    {
        foreach (var (baseId, heroId) in ArenaSys.GetInstance().GetFormation())
        {
            var marker = heroBases.Find(marker => marker.baseInfo.baseId == baseId);
            if (marker != null && !arenaBinds.ContainsKey(baseId) && FindCard(heroId) is { eStatus.Value: E_Status.Normal } card)
            {
                NewBind(card, marker);
            }
        }
        ShowOwnSide();
        SelectNextFreePlace();
        SoundController.singleton.PlaySound(_openSound, (SceneObject?)null);
    }
}
