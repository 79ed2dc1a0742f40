using Vantor.Battle;
using Vantor.UI.Scroller.Selection;

namespace Vantor.UI.Arena.Showdown;

/// <content>The tabs of the races.</content>
public sealed partial class ArenaMatchPanel
{
    /// <param name="raceID">0 for all.</param>
    public sealed class RaceData(int raceID) : SelectionData
    {
        public int raceID { get; } = raceID;
    }

    /// <summary>A race that can be chosen. The cards follow the message that tells it.</summary>
    public sealed class RaceItem : SelectionCellView
    {
        private RaceData? data;

        public void SetData(RaceData race)
        {
            Detach();
            data = race;
            race.selectedChanged += SelectedChange;
            foreach (var name in Owner.GetComponentsInChildren<Label>(includeInactive: true))
            {
                name.Text = GetRaceText(race.raceID);
            }
            Show(race.Selected);
        }

        /// <summary>The tab that was chosen before tells first that it isn't any more.</summary>
        public override void SelectedChange(bool selected)
        {
            base.SelectedChange(selected);
            Show(selected);
            MessageBroker.Default.Publish(new BattleMessageEnum.SelectedRace { raceID = data!.raceID });
        }

        protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => data!.Selected = true);

        protected override void Destroyed() => Detach();

        private void Show(bool isSelected)
        {
            Transform.Find("img_Normal")!.Owner.SetActive(!isSelected);
            Transform.Find("img_Selected")!.Owner.SetActive(isSelected);
            Transform.Find("img_RaceIcon")!.Owner.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroRaceMemuIcon(data!.raceID, isSelected);
        }

        private void Detach()
        {
            if (data != null)
            {
                data.selectedChanged -= SelectedChange;
            }
        }
    }
}
