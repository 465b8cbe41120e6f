namespace ContentBuilder.Texts;

/// <summary>Builds in the texts that are needed before any table is there: content/strings/en_US.yaml and others, one id and text a line.</summary>
public sealed class SystemStringStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["strings/*.yaml"];

    public IReadOnlyList<string> Code => ["rules/texts", "rules/tables"];

    public void Build(BuildJob job)
    {
        var texts = new en_USContainer();
        foreach (var (id, text) in job.Source.ReadYaml().map)
            texts.Items.Add(new StringItem { Key = id, Item = text.text });

        job.Add<TextFile>($"strings/{job.Source.Name}", writer => writer.Write(TableXml.Write(texts)));
    }
}
