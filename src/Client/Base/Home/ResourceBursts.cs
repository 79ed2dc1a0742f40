using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.Game.Map;

/// <summary>The animation of collected resources, which fly out of a building to their counter.</summary>
internal sealed class ResourceBursts(MapView view)
{
    private const int _crystal = (int)ResourceType.RT_Crystal;

    // Numbers of sounds and assets.
    private const int _goldSound = 323;
    private const int _crystalSound = 326;
    private const int _goldModel = 27;
    private const int _crystalModel = 253;

    /// <summary>How many pieces fly out of each building.</summary>
    private const int _pieceCount = 10;

    /// <summary>The parents of the flying pieces, one for each call of <see cref="Begin"/>.</summary>
    private readonly List<SceneObject> _bursts = [];

    /// <summary>The animation that began last. Earlier ones aren't stopped, but show nothing more once their objects are destroyed.</summary>
    private Routine? _lastRoutine;

    private static MapData Data => MapData.GetInstance();

    /// <summary>Lets pieces of a resource fly out of a building.</summary>
    /// <param name="type">The resource: 3 for crystals, otherwise gold.</param>
    /// <param name="building">Null while the island isn't shown. Only the sound is played then.</param>
    /// <param name="counter">Position of the counter on the screen.</param>
    /// <param name="icon">Icon of the counter.</param>
    public void Begin(int type, SceneObject? building, Vector2 counter, Transform icon)
    {
        SoundController.singleton.PlaySound(type == _crystal ? _crystalSound : _goldSound, source: null);
        var template = view.abLoadObj(ResourcesMgr.GetInstance().GetNodeInfo(type == _crystal ? _crystalModel : _goldModel));
        if (template == null || building == null)
        {
            return;
        }
        var burst = new SceneObject("resPanel", new Transform(), Data.MapObj[MapData.BuildingsObject]!.Transform);
        burst.Transform.Position = building.Transform.Position;
        _bursts.Add(burst);
        _lastRoutine = view.StartRoutine(AnimatorGold(template, burst, type, counter, icon));
    }

    /// <summary>Removes the resources that are still flying.</summary>
    public void End()
    {
        _lastRoutine?.Stop();
        _bursts.ForEach(EngineObject.Destroy);
        _bursts.Clear();
        (Data.resGoldAnim, Data.resCrystalAnim) = (false, false);
    }

    /// <summary>Creates the pieces of gold or crystal one after the other, lets them fly, and removes them.</summary>
    private IEnumerator AnimatorGold(SceneObject template, SceneObject burst, int type, Vector2 counter, Transform icon)
    {
        for (var i = 0; i < _pieceCount && burst != null; i++)
        {
            AddPiece(template, burst.Transform, 360f / _pieceCount * i, type, counter, icon);
            yield return Wait.Seconds(0.04f);
        }
        yield return Wait.Seconds(1.5f);
        if (burst != null)
        {
            foreach (var animator in burst.GetComponentsInChildren<Animator>())
            {
                animator.SetBool("_out", true); // makes the piece shrink to nothing
            }
            yield return Wait.Seconds(1);
            _bursts.Remove(burst);
            EngineObject.Destroy(burst);
        }
        SetJustCollected(type, value: true);
        yield return Wait.Seconds(3);
        SetJustCollected(type, value: false);
        CameraMove.GetInstance().cameraSetDepth(0); // has no effect yet: nothing else changes the depth of the second camera
    }

    /// <summary>Stores whether a resource has just flown out of a building. Nothing reads this yet.</summary>
    private static void SetJustCollected(int type, bool value)
    {
        if (type == _crystal)
        {
            Data.resCrystalAnim = value;
            return;
        }
        Data.resGoldAnim = value;
    }

    /// <summary>Creates a piece, which first rises from the building and then flies to the counter.</summary>
    private static void AddPiece(SceneObject template, Transform burst, float yaw, int type, Vector2 counter, Transform icon)
    {
        var piece = SceneObject.Instantiate(template, burst);
        piece.Transform.LocalPosition = Vector3.Zero;
        piece.Transform.LocalScale = Vector3.One;
        piece.Transform.EulerAngles = new Vector3(0, yaw, 0);
        piece.SetActive(true);
        piece.Transform.TweenLocalPosition((piece.Transform.Forward * 2.2f) + new Vector3(0, 3, 0), 0.4f);
        var flight = piece.AddComponent<SuppliesAnimation>();
        flight.UIpos = counter;
        flight.gold = icon; // despite its name, this member is also used for crystals
        flight.type = type;
    }
}
