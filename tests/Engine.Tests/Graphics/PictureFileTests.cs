namespace Sorvik.Engine.Tests;

public sealed class PictureFileTests
{
    /// <summary>As after a crash while it was written: it would stay half empty for as long as the file is used.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_whole_picture_is_read(bool isLossy)
    {
        var picture = new Picture(120, 80);
        new Random(1).NextBytes(picture.Pixels);
        using var file = new MemoryStream();
        if (isLossy) picture.Save(file, quality: 92);
        else picture.Save(file);
        byte[] bytes = file.ToArray();
        Assert.Equal(120, Picture.Load(new MemoryStream(bytes)).Width);
        foreach (float part in (ReadOnlySpan<float>)[0, 0.01f, 0.3f, 0.7f, 0.95f])
            Assert.Throws<InvalidDataException>(() => Picture.Load(new MemoryStream(bytes, 0, (int)(bytes.Length * part))));
    }
}
