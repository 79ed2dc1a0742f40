namespace Vantor.Game.Map;

/// <content>Resources that burst out of a building, and pictures of the whole base.</content>
public sealed partial class MapView
{
    private const int _ownPicture = 1;

    private readonly ResourceBursts _bursts;

    /// <summary>The base has changed since its last picture.</summary>
    private bool isPhto;

    /// <summary>A picture is wanted as soon as all buildings are there.</summary>
    private bool isStarPhto;

    /// <summary>Resources of a type burst out of a building and fly to their counter.</summary>
    /// <param name="UIpos">The counter on the screen.</param>
    /// <param name="imageGo">Its icon.</param>
    public void SuppliesAnim(int SeverId, int num, int type, Vector2 UIpos, Transform imageGo)
    {
        if (_mapData.FindBuilding(SeverId) == null)
        {
            Log.Error("没有这个建筑");
            return;
        }
        var building = FindObject(SeverId);
        var model = building == null ? null : _buildings.FindBuilding(building);
        _bursts.Begin(type, model == null ? building : model, UIpos, imageGo);
    }

    /// <summary>Something covers the base: what still flies isn't seen any more.</summary>
    public void CloseResourcesEffect() => _bursts.End();

    public bool GetIsStarPhot() => isStarPhto;

    public void SetIsPhto(bool hasChanged) => isPhto = hasChanged;

    /// <summary>Takes a picture of the base, or does so later when buildings are still missing.</summary>
    public void GetuserImage()
    {
        if (!IsOpen)
        {
            return;
        }
        isStarPhto = !_buildings.GetLoadingOver();
        if (!isStarPhto && mapObj!.ActiveInHierarchy)
        {
            UnFightDistancent();
            _mapData.SetTexture(BasePicture.CaptrueCamera(cameraMoveClass), _ownPicture);
        }
    }

    /// <summary>The base as it is now, or as it was last seen.</summary>
    public Sprite? GetUserMap()
    {
        GetuserImage();
        var picture = _mapData.GetTexture(_ownPicture);
        return picture == null ? null : picture.ToSprite(pivot: Vector2.Zero);
    }
}
