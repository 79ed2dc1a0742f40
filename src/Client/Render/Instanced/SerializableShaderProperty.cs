namespace Vantor.Game.RenderInstantiate;

/// <summary>The properties of one shader, as read from the asset of the <see cref="ShaderPropertyCollector"/>.</summary>
public sealed class SerializableShaderProperty
{
    public string shaderName = "";
    public List<ShaderProperty> properties = [];
}
