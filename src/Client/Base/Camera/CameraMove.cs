using Vantor.Data.Config;

namespace Vantor.Game.Map;

/// <summary>
/// Moves the main camera over an island, and closes and opens the clouds between two views. The camera
/// looks along the diagonal of the ground: x + z grows forward, x - z to the right.
/// </summary>
public sealed partial class CameraMove : Component
{
    private const float _baseFieldOfView = 20;

    private Camera _camera = null!;

    /// <summary>The second camera, which draws lifted buildings over the main camera's picture. Null until it is needed.</summary>
    private Camera? cam2;

    /// <summary>The usual layers of the second camera, saved while it draws others for a picture of the island.</summary>
    private int markSave;

    public static CameraMove GetInstance()
    {
        var camera = Camera.Main!;
        var mover = camera.GetComponent<CameraMove>();
        if (mover == null)
        {
            mover = camera.AddComponent<CameraMove>();
            MapData.GetInstance().fightReturn = true; // tells the next view to create its objects, since none exist yet
        }
        return mover;
    }

    public Camera GetMainCamera() => _camera;

    /// <summary>Places the camera over islands or an arena, and resets its field of view.</summary>
    public void setCameraPosition(Vector3 position, Vector3 rotation)
    {
        Transform.Position = position;
        Transform.EulerAngles = rotation;
        _camera.FieldOfView = _baseFieldOfView;
    }

    /// <summary>Moves the sound listener to a point between the camera and the ground in the middle of the screen.</summary>
    /// <param name="factor">0 at the camera, 1 on the ground.</param>
    public void SetCameraAudioDistance(float factor)
    {
        var listener = Transform.Find(CameraRig.Listener);
        if (listener != null)
        {
            listener.Position = Vector3.Lerp(Transform.Position, _camera.ScreenToGround(Screen.Size / 2) ?? Transform.Position, factor);
        }
    }

    /// <summary>Shows or hides the weather in front of the camera.</summary>
    public void SetCamMotionScreen(bool isOn)
    {
        GetComponent<MainCamMotionCtrl>().IfThere(motion => motion.ScreenFxOnOff(isOn));
    }

    /// <summary>Creates the second camera, which draws lifted buildings over the main camera's picture.</summary>
    public void newCameraTest()
    {
        var child = new SceneObject("camobj", new Transform(), Transform) { Layer = CameraRig.LiftedLayer };
        child.Transform.LocalPosition = default;
        child.Transform.LocalEulerAngles = default;
        cam2 = child.AddComponent<Camera>();
        cam2.Near = _camera.Near;
        cam2.Far = 15000;
        cam2.FieldOfView = _baseFieldOfView;
        cam2.Clear = CameraClear.Depth;
        cam2.CullingMask = 1 << CameraRig.LiftedLayer;
    }

    /// <summary>Turns the second camera on or off. This camera draws lifted buildings on top.</summary>
    public void Camera2State(bool isOn)
    {
        if (cam2 == null)
        {
            newCameraTest();
        }
        cam2!.Enabled = isOn;
    }

    /// <summary>Returns the second camera; null until it is needed.</summary>
    public Camera? GetCamra2() => cam2;

    /// <summary>Sets when the second camera draws: cameras with a lower depth draw first.</summary>
    public void cameraSetDepth(float depth)
    {
        if (cam2 != null)
        {
            cam2.Depth = depth;
        }
    }

    /// <summary>Makes the second camera draw the whole island, for a picture.</summary>
    public void camera2SetMask()
    {
        if (cam2 != null)
        {
            markSave = cam2.CullingMask;
            cam2.CullingMask = CameraRig.PictureLayers;
        }
    }

    /// <summary>Makes the second camera draw only lifted buildings again, after <see cref="camera2SetMask"/>.</summary>
    public void camera2ResetMark()
    {
        if (cam2 != null)
        {
            cam2.CullingMask = markSave;
        }
    }

    protected override void Created()
    {
        _camera = GetComponent<Camera>()!;
        Owner.GetOrAddComponent<MapView>();
        GetComponent<MainCamMotionCtrl>().IfThere(motion => motion.UseAssets()); // loads the camera's animations, and the rain
    }

    protected override void Frame()
    {
        // Touches can move the camera (operateCam) and zoom (isStadia), but not while they move a building (moveObj).
        if ((_rules.operateCam || _rules.isStadia) && !moveObj)
        {
            FollowTouches();
        }
        if (SceneController.IsBattleLive)
        {
            SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos); // also while the game moves the camera
        }
        RunPendingChanges(); // changes of the scene that are made behind closed clouds
    }
}
