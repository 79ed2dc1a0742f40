using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <summary>
/// Shows a battle as a picture inside a screen, on the object with the name <see cref="Picture"/>. A second camera follows the first hero.
/// </summary>
public sealed class Sys_CameraFollow : ISystem
{
    /// <summary>Name of the object that shows the picture. No screen has this object yet; only a test creates it.</summary>
    public const string Picture = "TestHeroShowTexture";

    private const int _maxTextureSize = 1024;
    private const float _pitch = 45;

    [Injected] private readonly EntityFilter<Comp_Entity, Comp_ActorNode>? actorFilter = null;

    /// <summary>The camera that follows the hero.</summary>
    private Camera? rt_camera;

    /// <summary>The picture that <see cref="rt_camera"/> draws.</summary>
    private RenderTexture? rt;

    public void Init()
    {
        Log.Warning("Sys_CameraFollow Init"); // for developers, not a problem
        CreateRenderTexture();
        CreateRTCamera();
        var picture = Scene.Find(Picture);
        if (picture != null)
        {
            picture.GetComponent<RawImage>()!.Texture = rt;
        }
    }

    public void Run()
    {
        foreach (var (_, identity, actor) in actorFilter!)
        {
            if (identity.eEntity == E_Entity.Hero)
            {
                rt_camera!.Transform.Position += actor.actorTrans.Pos - Utility.GetCameraLookPoint(rt_camera.Owner, _pitch);
                return;
            }
        }
    }

    public void Destroy()
    {
        Log.Warning("Sys_CameraFollow Destroy"); // for developers, not a problem
        EngineObject.Destroy(rt_camera == null ? null : rt_camera.Owner);
        EngineObject.Destroy(rt);
    }

    private void CreateRenderTexture()
    {
        // One pixel for each point of the screen, unless the texture would be too wide.
        var width = (int)Screen.Width;
        var height = (int)Screen.Height;
        while (width > _maxTextureSize)
        {
            width /= 2;
            height /= 2;
        }
        rt = new RenderTexture(width, height);
    }

    private void CreateRTCamera()
    {
        rt_camera = new SceneObject("HeroShowCameraRT").AddComponent<Camera>();
        rt_camera.CopyFrom(Camera.Main!);
        rt_camera.TargetTexture = rt;
    }
}
