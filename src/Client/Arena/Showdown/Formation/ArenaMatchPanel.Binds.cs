using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.ArenaHeroData;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.SelectOp;

namespace Vantor.UI.Arena.Showdown;

/// <content>
/// The part that assigns heroes to places. The player clicks a card and an empty place, in either order, or drags a card or a hero to a place.
/// Each place has a marker, a <see cref="HeroBaseActor"/>. It is SELECTED while a hero stands there, and SELECTING while the empty place is selected.
/// </content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>The heroes on the field, by the id of their place (a "base").</summary>
    private readonly Dictionary<int, Bind> arenaBinds = [];

    /// <summary>The selected card, whose hero has no place yet; null for none. The next place that is selected gets this hero.</summary>
    private ArenaHeroData? _selectedCard;

    /// <summary>The place from which a hero is moved; null for none. The next place that is selected gets this hero.</summary>
    private HeroBaseActor? _movedFrom;

    private const int _noRoomForHeroText = 320527;

    /// <summary>Returns the empty place that is selected; null for none.</summary>
    private HeroBaseActor? FindSelectedPlace() => heroBases.Find(static marker => marker.eStatus.Value == HeroBaseActor.E_Status.SELECTING);

    /// <summary>Handles the message that a card or a place has been selected, or a card deselected.</summary>
    private void OnSelectingChange(BattleMessageEnum.SelectingChange choice)
    {
        var op = new SelectOp(choice.index, (SelectType)choice.selectType);
        if (op.type == SelectType.Base)
        {
            SelectPlace(heroBases[op.selectIndex]);
            return;
        }
        var card = totalHeroDatas[op.selectIndex];
        if (card.inlineOP) // the card only looks selected, because the hero's other card is; the click counts for that one
        {
            card = FindCard(card.inlineArmy)!;
        }
        if (choice.select)
        {
            SelectCard(card);
        }
        else
        {
            Deselect(card);
        }
    }

    /// <summary>Puts the hero of a card on the selected place. If there is none, selects the card.</summary>
    private void SelectCard(ArenaHeroData card)
    {
        if (FindSelectedPlace() is var place && place != null)
        {
            PlaceHero(card, place);
            return;
        }
        SetSelectedCard(card);
        if (arenaBinds.Count == BIND_COUNT)
        {
            Toast(_noRoomForHeroText); // the hero can only replace another one
        }
    }

    private void SetSelectedCard(ArenaHeroData card)
    {
        _selectedCard = card;
        OnSelectedChange(card, E_Status.Selecting);
    }

    /// <summary>Deselects a card, or removes its hero from the field.</summary>
    private void Deselect(ArenaHeroData card)
    {
        if (arenaBinds.Values.FirstOrDefault(bind => bind.heroInfo == card.heroInfo) is { } bind)
        {
            RemoveBind(bind.baseInfo.baseId);
            return;
        }
        OnSelectedChange(card, E_Status.Normal);
        if (card == _selectedCard)
        {
            SelectNextFreePlace();
        }
    }

    /// <summary>
    /// Handles the selection of a place. If the player has dragged a hero to another place, the hero's old place is selected first, and then the new one.
    /// </summary>
    private void SelectPlace(HeroBaseActor marker)
    {
        if (_movedFrom != null)
        {
            MoveHero(_movedFrom, marker);
        }
        else if (marker.eStatus.Value == HeroBaseActor.E_Status.SELECTED) // the old place of a dragged hero
        {
            ClearSelection();
            _movedFrom = marker;
        }
        else if (_selectedCard != null)
        {
            PlaceHero(_selectedCard, marker);
        }
    }

    /// <summary>Selects a card that the player begins to drag. Deselects the selected place, because the drag chooses one.</summary>
    private void BeginCardDrag(ArenaHeroData card)
    {
        DeselectPlace();
        SetSelectedCard(card);
    }

    /// <summary>Puts a hero on the place where the player has dropped the hero's card.</summary>
    private void DropCard(ArenaHeroData card, HeroBaseActor marker)
    {
        Deselect(card); // also removes the hero from the field, if another finger has put the hero there during the drag
        PlaceHero(card, marker);
    }

    private void DeselectPlace() => FindSelectedPlace().IfThere(static marker => marker.ChangeEStatus(HeroBaseActor.E_Status.NORMAL));

    private void ClearSelection()
    {
        if (_selectedCard is { eStatus.Value: E_Status.Selecting } card)
        {
            OnSelectedChange(card, E_Status.Normal);
        }
        _selectedCard = null;
        _movedFrom = null;
        DeselectPlace();
    }

    /// <summary>Clears the selection, then selects the next free place, so that a click on a card fills it.</summary>
    private void SelectNextFreePlace()
    {
        ClearSelection();
        if (arenaBinds.Count < BIND_COUNT)
        {
            var free = heroBases.Find(static marker => marker.eStatus.Value == HeroBaseActor.E_Status.NORMAL);
            free.IfThere(static marker => marker.OnPointerClick(null)); // selects the place
        }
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
        }
        SelectNextFreePlace();
    }

    /// <summary>Moves a hero to another place. If a hero stands there, the two change places.</summary>
    private void MoveHero(HeroBaseActor from, HeroBaseActor to)
    {
        var bind = arenaBinds[from.baseInfo.baseId];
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
