/*
 * Tests how the profile is read from its stored JSON document and written back. Store puts a
 * document in place and restarts the game, which reads it; User.ToHashtable then shows what would
 * be written, and the members of User show what the game made of it. The tests go from a full
 * document that must come back unchanged, through currencies, gaps and older formats, to damaged
 * values, which are logged by their JSON path while the document is kept aside in the settings.
 * Where login is null, no login answer can change the values before they are compared.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The profile as it is stored.</summary>
public sealed class DocumentTests : ProfileFixture
{
    /// <summary>A document with every key set to something other than its default.</summary>
    private const string Full = """
        {"C":"12345","G":"67","T":"3","EnT":"4","tt0":"1","tt1":"2","tt2":"3","tt3":"4",
        "tv0":"11","tv1":"12","tv2":"13","tvu0":"21","tvu1":"22","tvu2":"23","tvp0":"31","tvp1":"32","tvp2":"33",
        "tw0":"41","tw1":"42","tw2":"43","twu0":"51","twu1":"52","twu2":"53","bsk1":"5","bsk2":"6",
        "SumVTB":"111","SumVTS":"112","SumVTG":"113","SumVUTB":"121","SumVUTS":"122","SumVUTG":"123",
        "SumVPTB":"131","SumVPTS":"132","SumVPTG":"133",
        "SumWTB":"141","SumWTS":"142","SumWTG":"143","SumWUTB":"151","SumWUTS":"152","SumWUTG":"153",
        "AE":"33","SV":"5","iAS":"1","SAV":"7","BCASH":"999","BS":"-5","BD":"1234.5","BDWR":"0.25","BK":"88","BC":"31",
        "TKI":"4000","TDI":"1.234568E+07",
        "PTI":"3600.5","IPTI":"1800","HDC":"1","HNA":"1","HIAP":"1","USE":"1","UTE":"1","UCE":"1","UEE":"1","UPE":"1","HHPC":"1",
        "PC":"12","RMYC":"2","Rate":"1","LMI":"9","LST":"2","Name":"Änn | \"B\" \\","Ctr":"1","tsnsy":"0.7",
        "LVer":"6","VIPP":"450","MSP":"17",
        "ADBD":"4","IABC":"1","LDBS":"639123456789012345","IFE0":"0","IFE1":"1","IFE2":"1",
        "QWST":[{"id":"3","ic":"True","c":"5"}],"ach":[],
        "PSD":[{"ID":"4","D":{"i":"4","s":"1250","r":"2","sr":"3","w":"0.65","p":"1","rw":"1","v":"5"}}],
        "VSD":[{"ID":"5","D":{"aL":"1","fL":"2","eL":"1","pL":["812"],"oL":["812","813"]}},
            {"ID":"2","D":{"aL":"0","fL":"3","eL":"0","pL":[],"oL":[]}}],
        "WSD":[{"ID":"2002","D":{"coL":"1","daL":"2","eL":"1"}}],
        "AMM":[{"C":"3","A":"4"}],"MBS":[{"I":"100","C":"2"}],"CHCP":[{"ID":"10001","ALS":"2"}],
        "LLV":[{"T":"1","V":"2"},{"T":"2","V":"5"},{"T":"3","V":"12"},{"T":"4","V":"12"}],"AVA":["0","7"],
        "TSDS":[{"t":"1","i":"5","i2":"0","m":"180","e":"639999999999999999","is":"1","ep":"0"},
            {"t":"6","i":"30001","i2":"0","m":"600","e":"639999999999999999","is":"0","ep":"3"}],
        "CMTT":["1","3"],"ml0":"1","missionLevel":"14","ml2":"3","ml3":"1","ml4":"1","ml5":"1","ml6":"1",
        "ml101":"2","ml102":"5","ml103":"1","ml104":"1","ml105":"4","ml106":"1",
        "SWE":"2002","soID":"3","sost":"639123456789012345"}
        """;

    [Fact]
    public void Every_value_comes_back_as_it_was_written()
    {
        Store(Full, login: null);
        var written = User.ToHashtable();
        // Only keys of the document above are compared, so a new key has to be added there to be
        // covered. Numbers are stored as strings, so their format counts too: 1.234568E+07 must
        // not come back as 12345680.
        foreach (var (key, value) in JsonNode.Parse(Full)!.AsObject())
            Assert.True(JsonNode.DeepEquals(value, written[key]), $"{key}: {value} became {written[key]}");
        Assert.Empty(Errors);

        // The round trip alone would miss two keys swapped in both reading and writing, so some
        // values are also checked where the game uses them.
        Assert.Equal((12345, 33), (User.Params[eItemID.coin], User.Params[eItemID.token_vehicle_parts_gold]));
        Assert.Equal(("Änn | \"B\" \\", eVehicle.hotrod, ePartType.weapon_shotgun), (User.Name, User.SelectedVehicle, User.SelectedWeapon));
        Assert.False(AdManager.AdsEnabled);
    }

    /// <summary>Whatever isn't named here counts as a currency, so that a new kind is either stored or named.</summary>
    private static bool IsCurrency(eItemID item) => GameDatas.GetItemCategoryByItemID(item) is not (eItemCategory.vehicle
        or eItemCategory.weapon or eItemCategory.ammo or eItemCategory.mysteryBox or eItemCategory.vipPoint or eItemCategory.iap
        or eItemCategory.doubleCoin or eItemCategory.bundle or eItemCategory.tokenConvert or eItemCategory.video or eItemCategory.tier
        or eItemCategory.forge or eItemCategory.bountySystem or eItemCategory.bountyReward or eItemCategory.gameMode_endurance
        or eItemCategory.gameMode_challenge or eItemCategory.gameMode_explore or eItemCategory.gameMode_turret
        or eItemCategory.gameMode_pvp or eItemCategory.energy or eItemCategory.energyUnlimited or eItemCategory.energyRefill);

    [Fact]
    public void Every_currency_outlives_a_restart()
    {
        var currencies = RewardTypes.All.Where(IsCurrency).ToList();
        foreach (var item in currencies) User.Params[item] += 7;
        // This asks for a save; the frame that Restart runs first writes it before the world is
        // cleared.
        User.OnParamChanged();
        Restart();
        // The check is for at least 7, so that a kind that started above zero passes too.
        Assert.All(currencies, static item => Assert.True(User.Params[item] >= 7, $"{item} is lost: add it to 'amounts' in User.Fields.cs"));
    }

    /// <summary>
    /// Each case stores a partial document and checks one key of what is written back. SV 3 becomes
    /// 2, the one vehicle that a profile without VSD owns. A vehicle entry without ID and eL counts
    /// as vehicle 2, and its aL 2 and fL 3 turn into eL 3. Of two entries for ID 2 the first wins,
    /// with its eL of -1 raised to 0. A story counter of 40 is cut to 16 if LVer is 1, and with
    /// vehicle 3 owned it lands in ml2. Of the timers, kind 13 is dropped and the first of kind 1
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("{}", "C", "0")]
    [InlineData("{}", "AE", "-1")]
    [InlineData("{}", "LMI", "1")]
    [InlineData("{}", "Name", "Player")]
    [InlineData("""{"LST":"102","LMI":"10003","missionLevel":"7"}""", "LMI", "7")]
    [InlineData("{}", "IFE0", "1")]
    [InlineData("{}", "VSD", """[{"ID":"2","D":{"aL":"0","fL":"0","eL":"0","pL":[],"oL":[]}}]""")]
    // From before evolve levels
    [InlineData("""{"VSD":[{"D":{"aL":"2","fL":"3"}}]}""", "VSD", """[{"ID":"2","D":{"aL":"0","fL":"0","eL":"3","pL":[],"oL":[]}}]""")]
    [InlineData("""{"VSD":[{"ID":"2","D":{"aL":"2","fL":"0","eL":"-1"}},{"ID":"2","D":{"aL":"4"}},{"ID":"3"}]}""", "VSD",
        """[{"ID":"2","D":{"aL":"2","fL":"0","eL":"0","pL":[],"oL":[]}}]""")]
    // The first version had one counter for the whole story
    [InlineData("""{"LVer":"1","missionLevel":"40"}""", "missionLevel", "16")]
    [InlineData("""{"LVer":"6","missionLevel":"40"}""", "missionLevel", "40")]
    [InlineData("""{"LVer":"1","missionLevel":"40","VSD":[{"ID":"3","D":{}}]}""", "ml2", "16")]
    [InlineData("""{"LVer":"1","missionLevel":"40","VSD":[{"ID":"3","D":{}}]}""", "LST", "3")]
    // Flags: numbers are lenient, purchases are not
    [InlineData("""{"Rate":"01","HDC":"01"}""", "Rate", "1")]
    [InlineData("""{"Rate":"01","HDC":"01"}""", "HDC", "0")]
    [InlineData("""{"SV":"3"}""", "SV", "2")]
    [InlineData("""{"MBS":[{"I":"100","C":"0"},{"I":"101"}],"WSD":[{"ID":"0","D":{}}],"PSD":[{"ID":"0","D":{}}]}""", "MBS", "[]")]
    // One timer of a kind; a recipe that no forge knows
    [InlineData("""{"TSDS":[{"t":"13","i":"11"},{"t":"1","i":"4"},{"t":"1","i":"5"}]}""", "TSDS",
        """[{"t":"1","i":"4","i2":"0","m":"1","e":"0","is":"1","ep":"0"}]""")]
    public void Missing_and_older_values_are_made_good(string stored, string key, string expected)
    {
        Store(stored, login: null);
        var written = User.ToHashtable()[key]!;
        // Arrays are compared as compact JSON, so the order of their keys counts; a single value
        // is compared as its bare text, without quotes.
        Assert.Equal(expected, written is JsonArray ? written.ToJsonString() : written.ToString());
    }

    [Fact]
    public void Taking_over_a_first_version_pays_once()
    {
        // A first version earns 500 gold on top of its own 10. The second time the very same
        // document gets nothing, so the record of the payment has to lie outside it.
        Store("""{"LVer":"1","missionLevel":"3","G":"10"}""", login: null);
        Assert.Equal(510, User.Params[eItemID.gold]);
        Store("""{"LVer":"1","missionLevel":"3","G":"10"}""", login: null);
        Assert.Equal(10, User.Params[eItemID.gold]);
    }

    /// <summary>
    /// Each place is the JSON path that a log line must start with. The blank after a whole key
    /// keeps a line about $.CMTT from passing for one about $.C, and in lists the index points at
    /// the bad entry: CMTT holds null, x and 4, and the x at 1 is looked for.
    /// </summary>
    [Theory]
    [InlineData("\"C\":\"99999999999999999999\"", "$.C ")]
    [InlineData("\"VIPP\":{\"a\":1}", "$.VIPP ")]
    [InlineData("\"BD\":\"NaN\"", "$.BD ")]
    [InlineData("\"Ctr\":\"77\"", "$.Ctr ")]
    [InlineData("\"VSD\":[\"x\",{\"ID\":\"900\",\"D\":{}},{\"ID\":\"5\",\"D\":\"y\"}]", "$.VSD[0]")]
    [InlineData("\"CMTT\":[null,\"x\",\"4\"]", "$.CMTT[1]")]
    [InlineData("\"TSDS\":[{\"t\":\"99\"}]", "$.TSDS[0].t")]
    [InlineData("\"TSDS\":[{\"t\":\"1\",\"i\":\"5\",\"m\":\"99999999999999\"}]", "$.TSDS[0].m")]
    [InlineData("\"MBS\":\"none\"", "$.MBS ")]
    public void A_damaged_value_is_named_and_kept_and_the_rest_is_used(string damage, string place)
    {
        // The damage sits between two good values, so both what comes before it and what follows
        // must be read. The text has no spaces because it is compared with compact JSON below.
        string document = $$"""{"G":"12",{{damage}},"PC":"5"}""";
        Store(document);
        Assert.Equal((12, 5), (User.Params[eItemID.gold], User.PlayCount));
        Assert.Contains(Lines, line => line.StartsWith(place));
        Assert.Equal(document, User.ToHashTable(Settings.GetText("PlayerDataDamaged1"))!.ToJsonString());
        // A second copy would mean that the damage was found again, so the profile has to be
        // stored without it before this restart reads it.
        Restart();
        Assert.False(Settings.Has("PlayerDataDamaged2"));
    }
}
