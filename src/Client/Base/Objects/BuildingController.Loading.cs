using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>Tells when the last building of a base has appeared: a picture of the base waits for that.</content>
public partial class BuildingController
{
    private bool isLoadingOver = true;
    private int buildingNumMax;
    private int buildingNum;
    private int loadingBuildingID = -1;

    /// <summary>False while a base is being built.</summary>
    public void SetLoadingOver(bool isOver)
    {
        isLoadingOver = isOver;
        buildingNum = 0; // of an earlier base some may be missing
    }

    public bool GetLoadingOver() => isLoadingOver;

    /// <summary>How many buildings the base has.</summary>
    public void SetbuildingNum(int count) => buildingNumMax = count;

    private void CountModel(int buildingID)
    {
        if (!isLoadingOver && ++buildingNum == buildingNumMax)
        {
            loadingBuildingID = buildingID;
        }
    }

    private void CountPlot(int buildingID)
    {
        if (isLoadingOver || buildingNum != buildingNumMax || buildingID != loadingBuildingID)
        {
            return;
        }
        StopCounting();
        if (MapView.GetInstance().GetIsStarPhot())
        {
            MapView.GetInstance().GetuserImage();
        }
    }

    private void StopCounting()
    {
        SetLoadingOver(true);
        loadingBuildingID = -1;
    }
}
