using Vantor.Battle;
using Vantor.Controller.Scene;

namespace Vantor.Game.Map;

/// <content>Marks of where heroes can't land. They are taken from the buildings, and seen while a hero's card is chosen.</content>
public sealed partial class MapFight
{
    private const string _place = "IsCreateGD";

    private SceneObject? colorPlacePanel;

    /// <summary>The hero whose card is chosen; 0 for none.</summary>
    private int selectid;

    private void OnHeroCard(BattleMessageEnum.OnHeroCardOperate message)
    {
        selectid = message.select ? message.tableId : selectid;
        if (selectid != 0 && selectid == message.tableId && colorPlacePanel != null)
        {
            colorPlacePanel.SetActive(message.select);
        }
    }

    private void TakePlaces(Entity home, Vector3 way)
    {
        foreach (var (_, entity, node) in BuildingsOf(home))
        {
            if (node.Parent is var building && building != null)
            {
                TakePlace(building, entity.ParentMarkID);
                colorPlacePanel!.Transform.Find(entity.ParentMarkID.ToString()).Tell(place => place.Position += way);
            }
        }
    }

    private void TakePlace(Transform building, int markID)
    {
        if (colorPlacePanel == null)
        {
            var home = building.Parent;
            colorPlacePanel = new SceneObject("colorPlacePanel", new Transform(), home == null ? null : home.Parent); // beside the homes
            colorPlacePanel.SetActive(false);
        }
        if (building.Find(_place) is var place && place != null)
        {
            place.Owner.Name = markID.ToString();
            place.Owner.SetActive(true);
            place.SetParent(colorPlacePanel.Transform);
        }
    }

    private void DestroyPlace(int markID)
    {
        if (colorPlacePanel != null)
        {
            colorPlacePanel.Transform.Find(markID.ToString()).Tell(place => Destroy(place.Owner));
        }
    }

    private void DestroyPlaces()
    {
        Destroy(colorPlacePanel);
        colorPlacePanel = null;
    }
}
