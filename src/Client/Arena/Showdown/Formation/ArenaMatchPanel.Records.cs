using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;

namespace Vantor.UI.Arena.Showdown;

/// <content>What is placed, and where.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>A choice that waits for its partner.</summary>
    /// <param name="selectIndex">Of a card among all, of a marker among the own ones.</param>
    public readonly record struct SelectOp(int selectIndex, SelectOp.SelectType type)
    {
        public enum SelectType : short
        {
            eNull = 0,
            Card = 1,
            Base = 2,
        }
    }

    /// <summary>A place on the field.</summary>
    public sealed record Base(int baseId, Vector3 position);

    /// <summary>A hero of this battle, with those who fight beside him.</summary>
    public sealed record Hero(int armyId, int level, int star, int configId, int race, int quality, bool timeLimited, List<BattleUnitData> members)
    {
        /// <summary>Half to the opponent, half to the player.</summary>
        private const float _gaze = 120;

        /// <summary>Brings his figures onto the field, if they aren't there.</summary>
        public void SpawnModels(Vector3 place)
        {
            foreach (var unit in members)
            {
                unit.model = unit.model == null ? Sys_ActorPoolMgr.GetPool(unit.tableId, E_Entity.Hero)?.Rent() : unit.model;
                unit.model.Tell(static figure =>
                {
                    figure.Transform.LocalScale = new Vector3(BattleLook.FigureSize);
                    figure.Transform.EulerAngles = new Vector3(0, _gaze, 0);
                });
            }
            MoveTo(place);
        }

        public void MoveTo(Vector3 place) => members.ForEach(unit => unit.model.Tell(figure => figure.Transform.Position = place));

        public void DespawnModels()
        {
            foreach (var unit in members)
            {
                Sys_ActorPoolMgr.ReturnActor(unit.model);
                unit.model = null;
            }
        }
    }

    /// <summary>A hero on his place.</summary>
    public sealed class Bind(Base baseInfo, Hero heroInfo)
    {
        public Base baseInfo { get; } = baseInfo;

        public Hero heroInfo { get; set; } = heroInfo;
    }

    /// <summary>A hero's card.</summary>
    /// <param name="index">Among all cards, whichever are shown.</param>
    public sealed class ArenaHeroData(Hero heroInfo, int inlineArmy, int index)
    {
        public enum E_Status
        {
            Normal = 0,

            /// <summary>He waits for a place.</summary>
            Selecting = 1,

            /// <summary>He stands on one, or his counterpart does.</summary>
            Selected = 2,
        }

        public Hero heroInfo { get; } = heroInfo;

        /// <summary>The same hero, lent for a while or for good: only one of the two can fight. 0 for none.</summary>
        public int inlineArmy { get; } = inlineArmy;

        /// <summary>It only looks like its counterpart's card, and a touch on it means that one.</summary>
        public bool inlineOP { get; set; }

        public int index { get; } = index;

        public ReactiveProperty<E_Status> eStatus { get; } = new(E_Status.Normal);
    }
}
