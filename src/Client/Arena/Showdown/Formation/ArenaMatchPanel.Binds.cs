using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.SelectOp;
using CardStatus = Vantor.UI.Arena.Showdown.ArenaMatchPanel.ArenaHeroData.E_Status;
using PlaceStatus = Vantor.Arena.Bussiness.HeroBaseActor.E_Status;

namespace Vantor.UI.Arena.Showdown;

/// <content>
/// The part that puts heroes on places. The player selects a card and a place to put the card's hero there, or two places to move a hero.
/// The next free place is selected in advance, so that a click on a card is usually enough. Each place has a marker on the field, a
/// <see cref="HeroBaseActor"/>, which keeps its status.
/// </content>
public sealed partial class ArenaMatchPanel
{
    private const int _noRoomForHeroText = 320527;

    /// <summary>The heroes on the field, by the id of their place (a "base").</summary>
    private readonly Dictionary<int, Bind> arenaBinds = [];

    /// <summary>The selected card or place; empty for none. A second selection is combined with it at once.</summary>
    private readonly List<SelectOp> selectOps = [];

    /// <summary>Called when a card or a place has been selected, or a card deselected.</summary>
    /// <remarks>
    /// A click selects the card or the empty place that was clicked. When the player drops a card on a place, the place is selected, then the card. When
    /// the player drags a hero to another place, the old place is selected, then the new one.
    /// </remarks>
    private void OnSelectingChange(BattleMessageEnum.SelectingChange choice)
    {
        var selection = new SelectOp(choice.index, (SelectType)choice.selectType);
        if (selection.type == SelectType.Card)
        {
            selection = selection with { selectIndex = FindCardToSelect(CardOf(selection)).index };
        }
        if (choice.select)
        {
            Select(selection);
            if (arenaBinds.Count == BIND_COUNT && selectOps is [{ type: SelectType.Card }])
            {
                Toast(_noRoomForHeroText); // the team is full, so the hero can only replace another one
            }
        }
        else if (selection.type == SelectType.Card)
        {
            Deselect(selection);
        }
    }

    private void Select(SelectOp selection)
    {
        RemoveStaleSelections(selection);
        selectOps.Add(selection);
        if (selection.type == SelectType.Card)
        {
            SetCardStatus(CardOf(selection), CardStatus.Selecting);
        }
        if (selectOps is [var first, var second])
        {
            Combine(first, second);
        }
    }

    /// <summary>Puts a hero on a place or moves a hero, depending on what the player has selected.</summary>
    private void Combine(SelectOp first, SelectOp second)
    {
        switch (first.type, second.type)
        {
            case (SelectType.Card, SelectType.Base):
                PlaceHero(CardOf(first), MarkerOf(second));
                break;
            case (SelectType.Base, SelectType.Card):
                PlaceHero(CardOf(second), MarkerOf(first));
                break;
            case (SelectType.Base, SelectType.Base) when first != second:
                MoveHero(MarkerOf(first), MarkerOf(second));
                break;
            default:
                selectOps.RemoveAt(0); // two cards, or the same place twice: only the second selection counts
                break;
        }
    }

    /// <summary>Removes earlier selections that don't belong to the new one.</summary>
    private void RemoveStaleSelections(SelectOp selection)
    {
        // SELECTED means that a hero stands on the place. Only a drag can select such a place. A card that was clicked before doesn't belong to the drag,
        // and is deselected.
        var isDrag = selection.type == SelectType.Base && MarkerOf(selection).eStatus.Value == PlaceStatus.SELECTED;
        if (isDrag && selectOps is [{ type: SelectType.Card } card])
        {
            SetCardStatus(CardOf(card), CardStatus.Normal);
            selectOps.Clear();
        }
        // No message tells when a place has been deselected, so such places are removed here.
        selectOps.RemoveAll(other => other.type == SelectType.Base && MarkerOf(other).eStatus.Value == PlaceStatus.NORMAL);
    }

    /// <summary>Deselects a card. If its hero is on the field, removes the hero.</summary>
    private void Deselect(SelectOp selection)
    {
        var card = CardOf(selection);
        if (arenaBinds.Values.FirstOrDefault(bind => bind.heroInfo == card.heroInfo) is { } bind)
        {
            RemoveBind(bind.baseInfo.baseId);
            return;
        }
        SetCardStatus(card, CardStatus.Normal);
        if (selectOps.Contains(selection))
        {
            RemoveOp();
        }
    }

    /// <summary>
    /// Selects the card that the player begins to drag, and deselects the place that was selected in advance. The player chooses the place by dropping the
    /// card.
    /// </summary>
    private void SelectDragged(ArenaHeroData card)
    {
        heroBases.Find(static marker => marker.eStatus.Value == PlaceStatus.SELECTING).IfThere(static marker => marker.ChangeEStatus(PlaceStatus.NORMAL));
        Select(new SelectOp(card.index, SelectType.Card));
    }

    /// <summary>Clears the selection. Then selects the next free place, if another hero can take part.</summary>
    private void RemoveOp()
    {
        if (selectOps is [{ type: SelectType.Card } selection] && CardOf(selection) is { eStatus.Value: CardStatus.Selecting } card)
        {
            SetCardStatus(card, CardStatus.Normal);
        }
        selectOps.Clear();
        if (arenaBinds.Count < BIND_COUNT)
        {
            // OnPointerClick publishes the selection as a message, which OnSelectingChange receives.
            heroBases.Find(static marker => marker.eStatus.Value != PlaceStatus.SELECTED).IfThere(static free => free.OnPointerClick(null));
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
            SetCardStatus(card, CardStatus.Normal);
            card.heroInfo.DespawnModels();
            marker.ChangeEStatus(PlaceStatus.NORMAL);
        }
        RemoveOp();
    }

    /// <summary>Moves a hero to another place. If a hero stands there, the two change places.</summary>
    private void MoveHero(HeroBaseActor from, HeroBaseActor to)
    {
        if (!arenaBinds.TryGetValue(from.baseInfo.baseId, out var bind))
        {
            // There is no hero to move, so only the second place stays selected.
            from.ChangeEStatus(PlaceStatus.NORMAL);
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
            from.ChangeEStatus(PlaceStatus.NORMAL);
            to.ChangeEStatus(PlaceStatus.SELECTED);
            RemoveArenaBind(from.baseInfo.baseId);
            AddNewArenaBind(to.baseInfo.baseId, new Bind(to.baseInfo, bind.heroInfo));
        }
        RemoveOp();
    }

    /// <summary>Removes the hero on a place from the field, and selects the next free place.</summary>
    private void RemoveBind(int baseId)
    {
        OutOfBattle(arenaBinds[baseId]);
        RemoveOp();
    }

    /// <summary>Removes all heroes from the field.</summary>
    private void Clear() => arenaBinds.Keys.ToList().ForEach(RemoveBind);

    /// <summary>Puts a hero on a free place.</summary>
    private void NewBind(ArenaHeroData card, HeroBaseActor marker)
    {
        SetCardStatus(card, CardStatus.Selected);
        marker.ChangeEStatus(PlaceStatus.SELECTED);
        card.heroInfo.SpawnModels(marker.baseInfo.position);
        AddNewArenaBind(marker.baseInfo.baseId, new Bind(marker.baseInfo, card.heroInfo));
    }

    /// <summary>Removes a hero from the field.</summary>
    private void OutOfBattle(Bind bind)
    {
        heroBases.Find(marker => marker.baseInfo == bind.baseInfo)!.ChangeEStatus(PlaceStatus.NORMAL);
        SetCardStatus(FindCard(bind.heroInfo.armyId)!, CardStatus.Normal);
        bind.heroInfo.DespawnModels();
        RemoveArenaBind(bind.baseInfo.baseId);
    }

    /// <summary>Records that a hero stands on a place. <see cref="NewBind"/> also creates the hero's models.</summary>
    private void AddNewArenaBind(int baseId, Bind bind)
    {
        if (!arenaBinds.TryAdd(baseId, bind))
        {
            throw new InvalidOperationException($"已存在该_key:{baseId} 的绑定"); // the place already has a hero
        }
        ShowOwnPowerAndBonus();
    }

    /// <summary>Records that a place has no hero any more. <see cref="OutOfBattle"/> also removes the hero's models.</summary>
    private void RemoveArenaBind(int baseId)
    {
        if (!arenaBinds.Remove(baseId))
        {
            throw new InvalidOperationException($"不存在该_key:{baseId}的绑定"); // the place has no hero
        }
        ShowOwnPowerAndBonus();
    }

    private void SetCardStatus(ArenaHeroData card, CardStatus status)
    {
        card.eStatus.Value = status;
        OnSelectedChange(card, isSelected: status != CardStatus.Normal);
    }

    /// <summary>
    /// Marks the hero's other card, if there is one, as selected or not. A hero has two cards if the player has this hero both as a guest and for good.
    /// Only one of the two can take part in a battle.
    /// </summary>
    private void OnSelectedChange(ArenaHeroData card, bool isSelected)
    {
        if (FindCard(card.inlineArmy) is { } counterpart)
        {
            counterpart.inlineOP = isSelected;
            counterpart.eStatus.Value = isSelected ? CardStatus.Selected : CardStatus.Normal;
        }
    }

    /// <summary>Returns the clicked card or, if the hero's other card is selected or on the field, the other card.</summary>
    private ArenaHeroData FindCardToSelect(ArenaHeroData clicked) => clicked.inlineOP ? FindCard(clicked.inlineArmy)! : clicked;

    private ArenaHeroData CardOf(SelectOp selection) => totalHeroDatas[selection.selectIndex];

    private HeroBaseActor MarkerOf(SelectOp selection) => heroBases[selection.selectIndex];

    private ArenaHeroData? FindCard(int armyId) => totalHeroDatas.Find(card => card.heroInfo.armyId == armyId);

    /// <summary>Restores the formation of the last battle, as far as its heroes and places still exist.</summary>
    private void AfterInit()
    {
        foreach (var (baseId, heroId) in ArenaSys.GetInstance().GetFormation())
        {
            var marker = heroBases.Find(marker => marker.baseInfo.baseId == baseId);
            if (marker != null && !arenaBinds.ContainsKey(baseId) && FindCard(heroId) is { eStatus.Value: CardStatus.Normal } card)
            {
                NewBind(card, marker);
            }
        }
        ShowOwnPowerAndBonus();
        RemoveOp();
        SoundController.singleton.PlaySound(_openSound, (SceneObject?)null);
    }
}
