namespace Vantor.Game.RenderInstantiate;

/// <summary>The listed values of one shader.</summary>
public sealed class SerializableShaderProperty
{
    public string shaderName = "";
    public List<ShaderProperty> properties = [];
}
