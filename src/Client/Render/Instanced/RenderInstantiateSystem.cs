using GameUtils;
using Vantor.Render;

namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// Draws thousands of copies (instances) of small models without a scene object for each. A copy is a <see cref="RenderRoot"/>. Only a sample scene uses
/// this system yet.
/// </summary>
public sealed partial class RenderInstantiateSystem : MonoSingleton<RenderInstantiateSystem>
{
    private readonly AssetInfo shaderPropertySet_assetinfo = new("game_shader.vantor_ab", "ShaderPropertySet.asset");

    /// <summary>Draws the copies as motionless particles, on devices without instancing.</summary>
    public ProcessorForParticleSys? processor_ps { get; private set; }

    /// <summary>Draws all copies of a model at once, on devices with instancing.</summary>
    public ProcessorForGPU? processor_gi { get; private set; }

    /// <summary>Says which shader values can differ from copy to copy; null if its asset is missing.</summary>
    public ShaderPropertyCollector? propertyCollector { get; private set; }

    private Processor? ProcessorForDevice => Device.HasInstancing ? processor_gi : processor_ps;

    public override void OnSingletonInit()
    {
        if (inited)
        {
            return;
        }
        inited = true;
        SetPropertyCollector(SettingsAsset.Load<ShaderPropertyCollector>(shaderPropertySet_assetinfo));
        if (propertyCollector == null)
        {
            Log.Error("shaderPropertySet_assetinfo 不存在"); // "The asset doesn't exist."
        }
        processor_ps = new ProcessorForParticleSys();
        processor_ps.Init();
        processor_gi = new ProcessorForGPU();
        processor_gi.Init();
    }

    /// <summary>Sets <see cref="propertyCollector"/>. Tests use another one than the game.</summary>
    public void SetPropertyCollector(ShaderPropertyCollector? collector)
    {
        propertyCollector = collector;
        collector?.Deserialize();
    }

    /// <summary>Creates a copy of a model. Returns null if the source is null.</summary>
    public RenderRoot? Instantiate(SceneObject? source)
    {
        if (source == null)
        {
            Log.Error("RenderInstantiateSystem Instantiate Source is Null");
            return null;
        }
        return ProcessorForDevice?.Create(source);
    }

    /// <summary>Creates a copy of a model at a position in the world. Returns null if the source is null.</summary>
    public RenderRoot? Instantiate(SceneObject? source, Vector3 position, Quaternion rotation)
    {
        var root = Instantiate(source);
        root?.trans.SetPositionAndRotation(position, rotation);
        return root;
    }

    /// <summary>Creates a copy of a model, and a scene object that moves the copy. Returns null if the source is null.</summary>
    public RenderRootDummy? InstantiateWithDummy(SceneObject? source) => Instantiate(source)?.CreateDummy();

    protected override void Frame()
    {
        processor_gi?.Refresh();
        processor_ps?.Refresh();
    }

    protected override void Destroyed()
    {
        processor_gi?.Free();
        processor_ps?.Free();
    }
}
