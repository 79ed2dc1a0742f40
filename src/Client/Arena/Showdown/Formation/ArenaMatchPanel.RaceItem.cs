using Vantor.Battle;
using Vantor.UI.Scroller.Selection;

namespace Vantor.UI.Arena.Showdown;

/// <content>The part with the tabs of the races.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>The data of a race's tab: the race, and whether the tab is selected.</summary>
    /// <param name="raceID">Id of the race; 0 for all.</param>
    public sealed class RaceData(int raceID) : SelectionData
    {
        public int raceID { get; } = raceID;
    }

    /// <summary>The tab of a race. Its selection is published as a message, which filters the hero cards.</summary>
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

        /// <summary>Publishes the tab's race, also when the tab is deselected. The newly selected tab publishes last, so its race counts.</summary>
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
