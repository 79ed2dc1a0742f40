using Vantor.Battle;
using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>
/// The part about the ground under the buildings. Its look depends on the player's core: grove, stone, tide or flame. The clouds around the field
/// match the attacked island.
/// </content>
public sealed partial class MapFight
{
    /// <summary>The look of each player's ground, by user id.</summary>
    private readonly Dictionary<ulong, int> userSkinDic = [];

    /// <summary>Whether <see cref="AdaptCloudsToIsland"/> still has to change the look of the clouds.</summary>
    private bool isSkin;

    /// <summary>Stores the look of a player's ground.</summary>
    public void AddUserSkinDic(ulong userId, int skin) => userSkinDic[userId] = skin;

    /// <summary>Returns the look of a player's ground; 1 until the player's core has been placed.</summary>
    public int showUserSkinDic(ulong userId) => userSkinDic.GetValueOrDefault(userId, 1);

    /// <summary>Removes the ground under all entities of the battle.</summary>
    public void DelPlot()
    {
        var field = Scene.Find("BattleField_Entity");
        foreach (var plot in field == null ? [] : field.GetComponentsInChildren<Transform>(includeInactive: true).Where(static plot => plot.Owner.Name == BuildingParts.PlotName))
        {
            Destroy(plot.Owner);
        }
    }

    /// <summary>Whether a kind of building has no ground. These kinds only mark the positions of heroes in an arena.</summary>
    private static bool HasNoGround(int tableId) => tableId is 97 or 98 or 99;

    /// <summary>
    /// Gives the clouds around the field the look of a player's ground, and sets the background of battles. Only the first call in a battle has an
    /// effect.
    /// </summary>
    private void AdaptCloudsToIsland(ulong userId)
    {
        if (isSkin && !battleData!.Kind.IsInsidePanel) // a battle that a panel shows as a small picture leaves the clouds and the background as they are
        {
            isSkin = false;
            _buildings.SetCloudBG(mainCamera, mapData.MapObj[MapData.SurroundingsObject], showUserSkinDic(userId));
            BattleLook.SetBackground(mainCamera);
        }
    }
}
