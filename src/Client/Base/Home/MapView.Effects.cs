namespace Vantor.Game.Map;

/// <content>The part about resources that fly out of a building, and about pictures of the whole island.</content>
public sealed partial class MapView
{
    /// <summary>Number under which <see cref="MapData"/> stores the picture of the player's island.</summary>
    private const int _pictureSlot = 1;

    /// <summary>The resources that are flying.</summary>
    private readonly ResourceBursts _bursts;

    /// <summary>Whether a building was added, moved or removed since the last picture, so that the island needs a new one.</summary>
    private bool isPhto;

    /// <summary>Whether to take a picture as soon as all buildings are loaded.</summary>
    private bool isStarPhto;

    /// <summary>Shows resources that fly out of a building to their counter.</summary>
    /// <param name="num">Not used.</param>
    /// <param name="type">The resource, a <see cref="ResourceType"/>.</param>
    /// <param name="UIpos">Position of the counter on the screen.</param>
    /// <param name="imageGo">Icon of the counter.</param>
    public void SuppliesAnim(int SeverId, int num, int type, Vector2 UIpos, Transform imageGo)
    {
        if (_mapData.FindBuilding(SeverId) == null)
        {
            Log.Error("没有这个建筑"); // "There is no such building."
            return;
        }
        var building = FindObject(SeverId);
        var model = building == null ? null : _buildings.FindBuilding(building);
        _bursts.Begin(type, model == null ? building : model, UIpos, imageGo);
    }

    /// <summary>Removes the flying resources, because something covers the island.</summary>
    public void CloseResourcesEffect() => _bursts.End();

    /// <summary>Whether a picture will be taken as soon as all buildings are loaded.</summary>
    public bool GetIsStarPhot() => isStarPhto;

    /// <summary>Sets whether the island has changed since the last picture.</summary>
    public void SetIsPhto(bool hasChanged) => isPhto = hasChanged;

    /// <summary>Deletes the picture of the island, because it shows something else. The next picture is taken when the island closes.</summary>
    internal void DropPicture()
    {
        _mapData.SetTexture(null, _pictureSlot);
        isPhto = true;
    }

    /// <summary>Takes a picture of the island, once all its buildings are loaded.</summary>
    public void GetuserImage()
    {
        if (SceneController.Live != this)
        {
            return;
        }
        isStarPhto = !_buildings.GetLoadingOver();
        if (!isStarPhto && mapObj!.ActiveInHierarchy)
        {
            UnFightDistancent(); // hides the range of a selected building
            _mapData.SetTexture(IslandPicture.CaptrueCamera(cameraMoveClass), _pictureSlot);
            isPhto = false;
        }
    }

    /// <summary>Cancels the picture that would be taken as soon as all buildings are loaded.</summary>
    private void CancelPicture() => isStarPhto = false;

    /// <summary>Takes a new picture if the island has changed since the last one.</summary>
    internal void UpdateIslandPicture()
    {
        var hasChanged = isPhto;
        if (hasChanged)
        {
            GetuserImage();
        }
    }

    /// <summary>Returns a new picture of the island. If none can be taken now, returns the last picture, or null.</summary>
    public Sprite? GetUserMap()
    {
        GetuserImage();
        var picture = _mapData.GetTexture(_pictureSlot);
        return picture == null ? null : picture.ToSprite(pivot: Vector2.Zero);
    }
}
