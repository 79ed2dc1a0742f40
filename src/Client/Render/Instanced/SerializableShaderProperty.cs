namespace Vantor.Game.RenderInstantiate;

/// <summary>The listed properties of one shader.</summary>
public sealed class SerializableShaderProperty
{
    public string shaderName = "";
    public List<ShaderProperty> properties = [];
}
