using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;

namespace Vantor.UI.Arena.Showdown;

/// <content>The part with the data of heroes, places and selections.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>A selected card, or a selected place on the field.</summary>
    /// <param name="selectIndex">Index of a card among all cards, or of a place among the player's places.</param>
    public readonly record struct SelectOp(int selectIndex, SelectOp.SelectType type)
    {
        public enum SelectType : short
        {
            /// <summary>Not used.</summary>
            eNull = 0,
            /// <summary>A hero's card.</summary>
            Card = 1,
            /// <summary>A place for a hero on the field.</summary>
            Base = 2,
        }
    }

    /// <summary>A place for a hero on the field.</summary>
    /// <param name="baseId">Id of the place in the battle, in which each place is a building.</param>
    public sealed record Base(int baseId, Vector3 position);

    /// <summary>A hero who can take part in this battle, with the units of the hero's army.</summary>
    /// <param name="armyId">Id of the hero's army in the battle. For the player's heroes, it equals <paramref name="configId"/>.</param>
    /// <param name="configId">Id of the hero in the design table.</param>
    /// <param name="timeLimited">Whether the hero is a guest, who leaves after a few days.</param>
    public sealed record Hero(int armyId, int level, int star, int configId, int race, int quality, bool timeLimited, List<BattleUnitData> members)
    {
        /// <summary>Direction of the models in degrees: towards the opponent, and a little towards the camera.</summary>
        private const float _facingAngle = 120;

        public void SpawnModels(Vector3 position)
        {
            foreach (var unit in members)
            {
                unit.model = unit.model == null ? Sys_ActorPoolMgr.GetPool(unit.tableId, E_Entity.Hero)?.Rent() : unit.model;
                unit.model.IfThere(static model =>
                {
                    model.Transform.LocalScale = new Vector3(BattleLook.HeroSize);
                    model.Transform.EulerAngles = new Vector3(0, _facingAngle, 0);
                });
            }
            MoveTo(position);
        }

        /// <param name="position">A point on the ground. The models are put at the height of the markers.</param>
        public void MoveTo(Vector3 position) =>
            members.ForEach(unit => unit.model.IfThere(model => model.Transform.Position = position with { Y = _markerHeight }));

        public void DespawnModels()
        {
            foreach (var unit in members)
            {
                Sys_ActorPoolMgr.ReturnActor(unit.model);
                unit.model = null;
            }
        }
    }

    /// <summary>A place and the hero who stands on it.</summary>
    public sealed class Bind(Base baseInfo, Hero heroInfo)
    {
        public Base baseInfo { get; } = baseInfo;

        public Hero heroInfo { get; set; } = heroInfo;
    }

    /// <summary>A hero's card, with its status.</summary>
    public sealed class ArenaHeroData(Hero heroInfo, int inlineArmy, int index)
    {
        public enum E_Status
        {
            /// <summary>The hero is neither selected nor on the field.</summary>
            Normal = 0,

            /// <summary>The hero is selected and has no place yet.</summary>
            Selecting = 1,

            /// <summary>
            /// The hero is on the field, or the hero's other card is selected. A hero has two cards if the player has this hero both as a guest and for good.
            /// </summary>
            Selected = 2,
        }

        public Hero heroInfo { get; } = heroInfo;

        /// <summary>The hero's second id; 0 if there is none. A hero has one id as a guest, and another when the player has the hero for good.</summary>
        public int inlineArmy { get; } = inlineArmy;

        /// <summary>Whether the hero's other card is selected or on the field. A click on this card then counts for the other one.</summary>
        public bool inlineOP { get; set; }

        /// <summary>Index among all cards, including those that are filtered out.</summary>
        public int index { get; } = index;

        public ReactiveProperty<E_Status> eStatus { get; } = new(E_Status.Normal);
    }
}
