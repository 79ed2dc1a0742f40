using Vantor.Game.Map;

namespace Vantor.Render;

/// <summary>Sets how dark the clouds around the island are. Nothing darkens them yet.</summary>
[ForContent]
public sealed class EnviromentContorl : Component
{
    private static readonly PropertyId _dark = "_DarkCloudONOFF";

    /// <summary>Darkness of the clouds, from 0 to 1.</summary>
    public float DarkVal;

    /// <summary>Whether the darkness is passed to the clouds in every frame.</summary>
    public bool IsChange;

    /// <summary>Draws the near clouds; null if there are none.</summary>
    private Renderer? cloudRendererN;

    /// <summary>Sets the darkness of the clouds, from 0 to 1.</summary>
    public void ChangeCloud(float a)
    {
        if (cloudRendererN != null && cloudRendererN.SharedMaterial != null)
        {
            cloudRendererN.SharedMaterial.SetFloat(_dark, a);
        }
    }

    /// <summary>Reports that the clouds cover the screen, so that the next opponent's island can be loaded. Animations can call it by its name.</summary>
    public void ResearchFunction() => CameraMove.GetInstance().ResearchFunction();

    protected override void Created()
    {
        var cloud = Transform.Find("Cloud_layer_Near/A/planeCloudA/Quad");
        cloudRendererN = cloud == null ? null : cloud.GetComponent<Renderer>();
    }

    protected override void Started() => ChangeCloud(0);

    protected override void Frame()
    {
        if (IsChange)
        {
            ChangeCloud(DarkVal);
        }
    }
}
