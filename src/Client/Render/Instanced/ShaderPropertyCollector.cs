namespace Vantor.Game.RenderInstantiate;

/// <summary>The shaders with which many copies of a mesh can be drawn at once, and their properties.</summary>
public sealed class ShaderPropertyCollector
{
    /// <summary>The shaders, as loaded from the asset. Use <see cref="dict"/> to find one by its name.</summary>
    public List<SerializableShaderProperty> serailizeableList = [];

    private readonly Dictionary<string, List<ShaderProperty>> propertyDict = [];
    private bool hasDeserialize;

    /// <summary>The shader properties, by the name of the shader.</summary>
    public IReadOnlyDictionary<string, List<ShaderProperty>> dict
    {
        get
        {
            // Fills the dictionary once, unless Deserialize has already done it.
            if (!hasDeserialize && propertyDict.Count != serailizeableList.Count)
            {
                Deserialize();
                hasDeserialize = true;
            }
            return propertyDict;
        }
    }

    /// <summary>Fills <see cref="dict"/> from the loaded list.</summary>
    public void Deserialize()
    {
        propertyDict.Clear();
        foreach (var shader in serailizeableList)
        {
            propertyDict.Add(shader.shaderName, shader.properties);
        }
    }
}
