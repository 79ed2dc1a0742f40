using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.Game.Map;

/// <content>Resources that burst out of a building, and pictures of the whole base.</content>
public sealed partial class MapView
{
    private const string _piece = "resEffect";
    private const int _crystal = 3;
    private const int _pieces = 10;
    private const int _ownPicture = 1;

    private Routine? fc;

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
        SoundController.singleton.PlaySound(type == _crystal ? 326 : 323, null);
        var building = FindObject(SeverId);
        var template = abLoadObj(ResourcesMgr.GetInstance().GetNodeInfo(type == _crystal ? 253 : 27));
        if (building == null || template == null)
        {
            return;
        }
        var model = _buildings.FindBuilding(building);
        var panel = new SceneObject("resPanel", new Transform(), mapObj!.Transform);
        panel.Transform.Position = model == null ? building.Transform.Position : model.Transform.Position;
        fc = StartRoutine(AnimatorGold(template, panel, type, UIpos, imageGo));
    }

    /// <summary>Something covers the base: what still flies isn't seen any more.</summary>
    public void CloseResourcesEffect()
    {
        fc?.Stop();
        for (var i = mapObj == null ? -1 : mapObj.Transform.ChildCount - 1; i >= 0; i--)
        {
            if (mapObj!.Transform.Child(i).Owner is var panel && panel.Name == "resPanel")
            {
                Destroy(panel);
            }
        }
        (_mapData.resGoldAnim, _mapData.resCrystalAnim) = (false, false);
    }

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
            _mapData.SetTexture(BasePicture.Take(cameraMoveClass), _ownPicture);
        }
    }

    /// <summary>The base as it is now, or as it was last seen.</summary>
    public Sprite? GetUserMap()
    {
        GetuserImage();
        var picture = _mapData.GetTexture(_ownPicture);
        return picture == null ? null : picture.ToSprite(pivot: Vector2.Zero);
    }

    private IEnumerator AnimatorGold(SceneObject template, SceneObject panel, int type, Vector2 counter, Transform icon)
    {
        for (var i = 0; i < _pieces && panel != null; i++)
        {
            var piece = SceneObject.Instantiate(template, panel.Transform);
            (piece.Name, piece.Transform.LocalPosition, piece.Transform.LocalScale) = (_piece, Vector3.Zero, Vector3.One);
            piece.Transform.EulerAngles = new Vector3(0, 36 * i, 0);
            piece.SetActive(true);
            piece.Transform.TweenLocalPosition((piece.Transform.Forward * 2.2f) + new Vector3(0, 3, 0), 0.4f);
            var flight = piece.AddComponent<SuppliesAnimation>();
            (flight.UIpos, flight.gold, flight.type) = (counter, icon, type);
            yield return Wait.Seconds(0.04f);
        }
        yield return Wait.Seconds(1.5f);
        if (panel != null)
        {
            foreach (var animator in panel.GetComponentsInChildren<Animator>())
            {
                animator.SetBool("_out", true);
            }
            yield return Wait.Seconds(1);
            Destroy(panel);
        }
        SetBusy(type, true);
        yield return Wait.Seconds(3);
        SetBusy(type, false);
        cameraMoveClass.cameraSetDepth(0);
    }

    private void SetBusy(int type, bool isBusy)
    {
        if (type == _crystal)
        {
            _mapData.resCrystalAnim = isBusy;
        }
        else
        {
            _mapData.resGoldAnim = isBusy;
        }
    }
}
