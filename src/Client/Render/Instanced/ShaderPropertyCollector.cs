namespace Vantor.Game.RenderInstantiate;

/// <summary>Which shaders the instanced renderer takes over, and which of their values differ from copy to copy. A data asset.</summary>
public sealed class ShaderPropertyCollector
{
    public List<SerializableShaderProperty> serailizeableList = [];

    private readonly Dictionary<string, List<ShaderProperty>> propertyDict = [];
    private bool hasDeserialize;

    /// <summary>The values by their shader's name.</summary>
    public IReadOnlyDictionary<string, List<ShaderProperty>> dict
    {
        get
        {
            if (!hasDeserialize && propertyDict.Count != serailizeableList.Count)
            {
                Deserialize();
                hasDeserialize = true;
            }
            return propertyDict;
        }
    }

    public void Deserialize()
    {
        propertyDict.Clear();
        foreach (var shader in serailizeableList)
        {
            propertyDict.Add(shader.shaderName, shader.properties);
        }
    }
}
