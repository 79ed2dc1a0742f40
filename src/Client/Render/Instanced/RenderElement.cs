using System.Globalization;
using System.Text;

namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// A mesh with a material, of which all copies are drawn together. The copies can differ in some shader values, but only with
/// <see cref="EInstantiateType.GPUInstancing"/>.
/// </summary>
public sealed class RenderElement
{
    public RenderElement(Mesh mesh, Material material, EInstantiateType type)
    {
        this.mesh = mesh;
        this.material = material;
        instType = type;
        InitDefaultMaterialProperties();
        InitReid();
    }

    public RenderElement(Mesh mesh, Material material, EInstantiateType type, List<MaterialProperty> properties)
    {
        this.mesh = mesh;
        this.material = material;
        instType = type;
        matProperties.AddRange(properties.Select(static property => property.Clone()));
        InitReid();
    }

    public EInstantiateType instType { get; }

    public Mesh? mesh { get; private set; }

    public Material? material { get; private set; }

    /// <summary>Number of existing render objects that use this element.</summary>
    public int refCount { get; private set; }

    /// <summary>The shader values of the copies, in the order of the <see cref="ShaderPropertyCollector"/>. With GPU instancing, these are defaults.</summary>
    public List<MaterialProperty> matProperties { get; } = [];

    /// <summary>The element's id, by which equal elements are found.</summary>
    public REID reid { get; private set; }

    /// <summary>Says which shader values can differ from copy to copy.</summary>
    public ShaderPropertyCollector? collector => RenderInstantiateSystem.Instance.propertyCollector;

    /// <summary>Returns the text from which the id of an element for particles is made.</summary>
    public static string GenerateRenderElementStr(Mesh mesh, Material material, List<MaterialProperty> properties)
    {
        var text = new StringBuilder().Append(mesh.Id).Append(material.Id);
        foreach (var property in properties)
        {
            switch (property)
            {
                case MaterialProperty<float> number:
                    text.Append(number.value.ToString(CultureInfo.InvariantCulture));
                    break;
                case MaterialProperty<Vector4> vector:
                    text.Append(vector.value.ToString("R", CultureInfo.InvariantCulture));
                    break;
            }
        }
        return text.ToString();
    }

    public void InitReid() => reid = instType == EInstantiateType.ParticleSystem
        ? new REID(GenerateRenderElementStr(mesh!, material!, matProperties))
        : new REID(((long)mesh!.Id << 32) | (uint)material!.Id);

    /// <summary>Reads the default shader values of the copies from the material.</summary>
    public void InitDefaultMaterialProperties()
    {
        matProperties.Clear();
        if (collector == null || !collector.dict.TryGetValue(material!.Shader.Name, out var properties))
        {
            return;
        }
        foreach (var property in properties.Where(static property => property.pEnableForGI)) // true if the value can differ from copy to copy
        {
            if (property.pType == EMaterialPropertyType.Vector4)
            {
                AddMaterialProperty(property.pName, EMaterialPropertyType.Vector4, material.GetVector(property.pName));
            }
            else if (property.pType is EMaterialPropertyType.Float or EMaterialPropertyType.Range)
            {
                AddMaterialProperty(property.pName, EMaterialPropertyType.Float, material.GetFloat(property.pName));
            }
        }
    }

    public void AddMaterialProperty<T>(string name, EMaterialPropertyType type, T value) where T : struct =>
        matProperties.Add(new MaterialProperty<T>(name, type, value));

    public void Add_RefCount() => refCount++;

    public void Remove_RefCount() => refCount--;

    public void Free()
    {
        matProperties.Clear();
        mesh = null;
        material = null;
    }
}
