using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// The part that notices when the last building of an island has been loaded. If a picture of the island is wanted, it is taken then.
/// </content>
public partial class BuildingController
{
    /// <summary>Whether all buildings of the island are loaded.</summary>
    private bool isLoadingOver = true;

    /// <summary>How many buildings the island had when their objects were created.</summary>
    private int buildingNumMax;

    /// <summary>How many models of these buildings have been loaded; 0 once the island counts as loaded.</summary>
    private int buildingNum;

    /// <summary>Kind of the building whose plot (the ground below it) is still missing when all models are loaded; -1 for none.</summary>
    private int loadingBuildingID = -1;

    /// <summary>
    /// Sets whether all buildings are loaded, and restarts the count of loaded models. Pass false before the objects of an island's buildings are created.
    /// </summary>
    public void SetLoadingOver(bool isOver)
    {
        isLoadingOver = isOver;
        buildingNum = 0;
    }

    /// <summary>Whether all buildings of the island are loaded.</summary>
    public bool GetLoadingOver() => isLoadingOver;

    /// <summary>Sets how many buildings have to be loaded until the island counts as loaded.</summary>
    public void SetbuildingNum(int count) => buildingNumMax = count;

    /// <summary>Counts a model that has been loaded, and notes the last one of the island.</summary>
    private void CountLoadedModel(int buildingID)
    {
        if (!isLoadingOver && ++buildingNum == buildingNumMax)
        {
            loadingBuildingID = buildingID;
        }
    }

    /// <summary>Called when a building's plot is loaded, or when the building has no plot.</summary>
    private void OnPlotReady(int buildingID)
    {
        if (isLoadingOver || buildingNum != buildingNumMax || buildingID != loadingBuildingID)
        {
            return;
        }
        FinishLoading();
        if (MapView.GetInstance().GetIsStarPhot()) // whether a picture is wanted
        {
            MapView.GetInstance().GetuserImage();
        }
    }

    /// <summary>Lets the island count as loaded, even if a building is missing.</summary>
    private void FinishLoading()
    {
        SetLoadingOver(true);
        loadingBuildingID = -1;
    }
}
