/*
 * Builds objects from XML templates and checks how their components are filled in and connected.
 * The fixture registers Knob and Panel, writes the template "knob" and offers Write and Make to
 * add more and build them. Fields are read from attributes or child elements, references are found
 * by path or by the field's own name, and events are tied to methods by name. The remaining tests
 * cover mistakes, prototypes, scenes that load over several frames, and the limits of the search
 * by name.
 */
#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneLoad.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <string>

using engine::Component;
using engine::Event;
using engine::Ref;
using engine::SceneLoad;
using engine::SceneManager;
using engine::SceneObject;
using engine::TemplateLibrary;

namespace {

// The templates may write a value as "wild" or "Wild"; the tests use both.
ENUM(Mood, Calm, Wild)

class Knob : public Component {
public:
    // The XML leaves out the underscore: _label is the attribute label.
    FIELDS(Component, _label, _clicked, _turned)

    std::string _label;
    // In XML an event is given the name of a method, which is then called when the event is
    // raised.
    Event<> _clicked;
    Event<bool> _turned;
};

// A field that is not given keeps its default, so an item with just a price has an empty title.
struct Offer {
    int price = 0;
    std::string title;
    RECORD_FIELDS(price, title)
};

// Pictures around a text, of two kinds.
struct Decoration {
    // Kept by shared pointers to this base, and virtual so that a test can tell the kinds apart
    // with dynamic_cast.
    virtual ~Decoration() = default;
    virtual void VisitFields(engine::FieldBinder&) {}
    static std::shared_ptr<Decoration> Create(std::string_view kind);
};
struct Star : Decoration {
    FIELDS(Decoration, points)
    int points = 5;
};
// Turns the name of an XML element into an object. Null means that the kind is unknown, which the
// reader reports as an error at that line. A line has no fields of its own, so the base itself
// will do.
std::shared_ptr<Decoration> Decoration::Create(std::string_view kind) {
    return kind == "star" ? std::make_shared<Star>() : kind == "line" ? std::make_shared<Decoration>() : nullptr;
}

// A reference that the XML does not mention is looked up by its field's name, so _knob finds an
// object called "knob", and it is an error if there is none. That is why many templates below
// write spare="" or frame="": an empty value leaves the reference empty on purpose.
class Panel : public Component {
public:
    FIELDS(Component, _knob, _spare, _frame, _size, _mood, _all, _offers, _decorations, _best)
    METHODS(Component, OnClicked, OnTurned, OnMoodChosen)

    void OnClicked() { ++clicks; }
    void OnMoodChosen(Mood mood) { _mood = mood; }
    void OnTurned(bool on) { isOn = on; }
    // Uses _knob without asking whether it is set, and so relies on the references being wired
    // before the component wakes up.
    void OnCreated() override { knobAtCreation = _knob->_label; }

    Ref<Knob> _knob;
    Ref<Knob> _spare;
    Ref<SceneObject> _frame;
    engine::Vector2 _size{1, 1};
    Mood _mood = Mood::Calm;
    std::vector<Ref<Knob>> _all;
    std::vector<Offer> _offers;
    std::vector<std::shared_ptr<Decoration>> _decorations;
    std::shared_ptr<Decoration> _best;
    std::string knobAtCreation;
    int clicks = 0;
    bool isOn = false;
};

class TemplateTest : public testing::Test {
protected:
    TemplateTest() {
        // Has to come before the first template is built, since an element whose component is not
        // registered is refused.
        library.GetRegistry().Add<Knob, Panel>();
        Write("knob", R"(<object name="knob" position="5, 6"><Knob label="plain"/>
                             <object name="light"/></object>)");
    }

    // The name without its extension is what Make and the use elements refer to. Writing a name
    // again replaces its file.
    void Write(const std::string& name, std::string_view xml) {
        app.folder.Write("content/templates/" + name + ".xml", xml);
    }
    // The result goes into the active scene and wakes up there at once, unless something above it
    // is inactive.
    SceneObject& Make(const std::string& name) {
        return library.Instantiate(name, app.application.GetScenes().GetActiveScene());
    }

    tests::TestApplication app;
    // Declared after app, because the library is one of its services and works with its content
    // and scenes.
    TemplateLibrary& library = app.application.AddService(
        std::make_unique<TemplateLibrary>(app.application.GetContent(), app.application.GetScenes()));
};

TEST_F(TemplateTest, IsWiredByNameAndChangedWhereItIsUsed) {
    // The list "all" finds one knob next to the panel's other children and one inside the box. The
    // use element changes its own copy of the knob: the label, both events and, through "at", the
    // light below it.
    Write("panel", R"(<object name="panel">
        <Panel spare="" mood="wild" all="knob, box/other" size="3, 4">
            <offers><item price="5" title="Five"/><item price="6"/></offers>
        </Panel>
        <object name="frame"/>
        <use template="knob"><Knob label="changed" clicked="OnClicked" turned="OnTurned"/><at path="light" active="false"/></use>
        <object name="box"><use template="knob" name="other"/></object>
    </object>)");
    auto& object = Make("panel");
    auto& panel = *object.GetComponent<Panel>();

    // The label was already changed when OnCreated ran, so a component does not get to see the
    // template's own value first.
    EXPECT_EQ(panel.knobAtCreation, "changed");
    EXPECT_FALSE(panel._spare);
    EXPECT_EQ(panel._frame->GetName(), "frame");
    EXPECT_EQ(panel._size, (engine::Vector2{3, 4}));
    EXPECT_EQ(panel._mood, Mood::Wild);
    ASSERT_EQ(panel._all.size(), 2u);
    // The knob in the box comes from the same template but was not changed.
    EXPECT_EQ(panel._all[1]->_label, "plain");
    EXPECT_EQ(panel._offers.at(0).title, "Five");
    EXPECT_FALSE(object.Find("knob/light")->IsActive());
    // Switching off the light of one copy leaves the other alone. The path may begin below a
    // direct child: "other" lies in the box.
    EXPECT_TRUE(object.Find("other/light")->IsActive());

    // The events belong to the knob, while the methods named in the XML are those of the Panel on
    // the object above it.
    panel._knob->_clicked.Raise();
    panel._knob->_turned.Raise(true);
    EXPECT_EQ(panel.clicks, 1);
    EXPECT_TRUE(panel.isOn);

    // A copy is wired to its own parts.
    auto& copy = *library.Copy(object, app.application.GetScenes().GetActiveScene()).GetComponent<Panel>();
    EXPECT_NE(copy._knob, panel._knob);

    // The dots stand for what the template already lists. That makes its two knobs and the new
    // one, three in all.
    Write("longer", R"(<use template="panel"><Panel all="..., more"/><use template="knob" name="more"/></use>)");
    EXPECT_EQ(Make("longer").GetComponent<Panel>()->_all.size(), 3u);
}

TEST_F(TemplateTest, RecordsCanBeOfSeveralKinds) {
    Write("panel", R"(<object name="panel">
        <use template="knob"/>
        <Panel spare="" frame="">
            <decorations><star points="7"/><line/></decorations><best><star/></best>
        </Panel></object>)");
    // The element names star and line choose the kind through Decoration::Create. The first star
    // has its own points, while the one in best keeps the default of 5.
    const auto& panel = *Make("panel").GetComponent<Panel>();
    ASSERT_EQ(panel._decorations.size(), 2u);
    EXPECT_EQ(dynamic_cast<const Star&>(*panel._decorations[0]).points, 7);
    EXPECT_EQ(dynamic_cast<const Star&>(*panel._best).points, 5);
}

TEST_F(TemplateTest, ACallCanNameItsArgument) {
    // The delimiter xml is needed because the text itself contains a closing bracket followed by a
    // quote, which would end a plain raw string.
    Write("panel", R"xml(<object name="panel"><Panel spare="" frame=""/>
        <use template="knob"><Knob clicked="OnMoodChosen(Wild)" turned="OnTurned(true)"/></use></object>)xml");
    auto& panel = *Make("panel").GetComponent<Panel>();
    panel._knob->_clicked.Raise();
    // The argument written in the template wins over the one raised, so isOn becomes true despite
    // the false here. In the same way the event without arguments above can call a method that
    // takes a Mood.
    panel._knob->_turned.Raise(false);
    EXPECT_EQ(panel._mood, Mood::Wild);
    EXPECT_TRUE(panel.isOn);
}

TEST_F(TemplateTest, MistakesNameFileLineAndField) {
    const struct {
        const char* xml;
        const char* message;
    } cases[] = {
        {"<object name='a'>\n<Nothing/></object>", "templates/bad.xml:2: there is no component 'Nothing'."},
        {"<object name='a'><Knob colour='red'/></object>", "templates/bad.xml:1: Knob has no field 'colour'."},
        {"<object name='a'><Panel knob='@gone'/></object>", "templates/bad.xml:1: Panel.knob: Failed to read"},
        {"<object name='a'><Knob clicked='OnGone'/></object>",
         "templates/bad.xml:1: Knob.clicked: found no method 'OnGone'."},
        {"<object name='a'><Panel knob='' spare='' frame=''><best><moon/></best></Panel></object>",
         "templates/bad.xml:1: there is no kind 'moon'."},
        {"<object name='a'><Panel knob='' spare='' frame=''/><Knob clicked='OnClicked(3)'/></object>",
         "templates/bad.xml:1: Knob.clicked: found no method 'OnClicked(3)'."},
        {"<object name='a'><Panel/></object>", "templates/bad.xml:1: Panel.knob: found no object 'knob'."},
        {"<object name='a'><Panel knob='.'/></object>",
         "templates/bad.xml:1: Panel.knob: '.' is not an object with that component."},
        {"<object name='a'><Panel knob='' spare='' frame='' mood='sad'/></object>",
         "templates/bad.xml:1: Panel.mood: 'sad' is not Mood."},
        {"<object name='a'>\n\n<use template='bad'/></object>", "templates/bad.xml:3: failed to use template 'bad'."},
        {"<object name='a'>\n<use template='knob'>\n<Knob clicked='OnGone'/></use></object>",
         "templates/bad.xml:3: Knob.clicked: found no method 'OnGone'."},
        {"<object name='a'>", "Failed to read 'templates/bad.xml:1'"},
    };
    // Taken before any attempt, to find out below whether a failed build leaves half an object
    // behind.
    const auto before = app.application.GetScenes().GetObjectCount();
    for (const auto& [xml, message] : cases) {
        Write("bad", xml);
        try {
            Make("bad");
            // Reached only if the mistake went unnoticed.
            ADD_FAILURE() << xml;
        } catch (const engine::Error& error) {
            // Looks for a part of the text, since some messages go on with details that are not
            // listed above.
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
        // All cases share the name "bad", so the library must not answer the next one with what it
        // read before.
        library.Forget();
    }
    app.RunFrames();
    EXPECT_EQ(app.application.GetScenes().GetObjectCount(), before);
}

TEST_F(TemplateTest, AFieldCanNameAnotherTemplateToCopy) {
    // The @ names a template instead of an object nearby. The frame even names the template that
    // is being read, which must not build itself without end.
    Write("panel", R"(<object name="panel"><Panel knob="@knob" spare="" frame="@panel"/></object>)");
    auto& panel = *Make("panel").GetComponent<Panel>();
    // The field refers to a sleeping original that is meant for copying, not to an object in the
    // scene.
    EXPECT_FALSE(panel._knob->GetObject().IsActiveInHierarchy());
    // Originals that a field still refers to have to survive this, as the copies below are made
    // from them.
    library.Forget();
    auto& copy = library.Copy(panel._knob->GetObject(), panel.GetObject());
    // The copy is awake, although what it was copied from is not.
    EXPECT_TRUE(copy.IsActiveInHierarchy());
    EXPECT_EQ(copy.GetComponent<Knob>()->_label, "plain");
    EXPECT_TRUE(library.Copy(*panel._frame, panel.GetObject()).GetComponent<Panel>());
}

TEST_F(TemplateTest, ASceneOpensOverSeveralFramesAndWaitsToBeWokenUp) {
    app.folder.Write("content/scenes/game.xml", R"(<object name="game"><Knob/></object>)");
    SceneManager& scenes = app.application.GetScenes();
    SceneLoad load("game");
    EXPECT_EQ(load.GetProgress(), 0);
    app.RunFrames(5);
    // The scene is complete but goes no further, even with frames to spare, until AllowWakeUp is
    // called.
    EXPECT_EQ(load.GetProgress(), SceneLoad::BuiltProgress);
    EXPECT_FALSE(load.GetScene()->IsActiveInHierarchy());
    // Gives the permission only; the scene wakes up in the frame that follows.
    load.AllowWakeUp();
    app.RunFrames();
    EXPECT_TRUE(load.IsDone());
    EXPECT_TRUE(scenes.FindScene("game")->IsActiveInHierarchy());

    { // nobody waits for this one any more
        const SceneLoad dropped("game");
        app.RunFrames();
        // The scene that is awake and the one still being built for dropped.
        EXPECT_EQ(scenes.GetScenes().size(), 2u);
    }
    // The end of dropped has removed the scene it was building.
    EXPECT_EQ(scenes.GetScenes().size(), 1u);

    const SceneLoad missing("nowhere");
    app.RunFrames();
    // A scene that cannot be read ends the load as well, so whoever waits for IsDone is not left
    // hanging. GetScene is empty then, and the reason goes to the log instead of being thrown.
    EXPECT_TRUE(missing.IsDone());
    EXPECT_FALSE(missing.GetScene());
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "nowhere"));
}

TEST_F(TemplateTest, APrototypeCanBeReadButNeverWakesUp) {
    // Gives the library's own original, not a copy in the scene, so its fields can be read without
    // building anything.
    const auto& prototype = library.GetPrototype("knob");
    EXPECT_EQ(prototype.GetComponent<Knob>()->_label, "plain");
    EXPECT_FALSE(prototype.IsActiveInHierarchy());
}

TEST_F(TemplateTest, WiringNeitherGuessesNorReachesIntoAnotherTemplateByAccident) {
    Write("framed", R"(<object name="framed"><object name="frame"/></object>)");
    // The return type is spelled out because a plain auto would return a copy of the Panel.
    const auto make = [this](const std::string& name, const std::string& fields, const std::string& objects) -> auto& {
        Write(name, R"(<object name="panel"><Panel spare="" )" + fields + R"(/><use template="knob"/>)" + objects +
                        "</object>");
        return *Make(name).GetComponent<Panel>();
    };
    // Two objects of that name at the same depth: neither is preferred, so this is an error.
    EXPECT_THROW(make("twice", "", R"(<object name="frame"/><object name="frame"/>)"), engine::Error);
    // The only frame lies inside another template that is used here. The search by field name does
    // not look there.
    EXPECT_THROW(make("implied", "", R"(<use template="framed"/>)"), engine::Error);
    // The same objects as before, but a path written out in the XML may reach into the other
    // template.
    EXPECT_TRUE(make("named", R"(frame="frame")", R"(<use template="framed"/>)")._frame);
    const auto& panel = make("own", "", R"(<use template="framed"/>
        <object name="a"><object name="b"><object name="frame"/></object></object>)");
    // The panel's own frame is found two levels further down, past the one in the other template
    // that lies nearer.
    EXPECT_EQ(panel._frame->GetParent()->GetName(), "b");
}

class Counting : public Component {
public:
    int updates = 0;

private:
    void OnUpdate() override {
        // Calling the version of the base must not end the updates, as the test below shows by
        // counting one for each frame.
        Component::OnUpdate();
        ++updates;
    }
};

TEST_F(TemplateTest, AnUpdateThatCallsItsBaseGoesOn) {
    // Counting is not registered with the library, which is no obstacle here: it is added in code
    // and not named in XML.
    const auto& counting = Make("knob").AddComponent<Counting>();
    app.RunFrames(3);
    EXPECT_EQ(counting.updates, 3);
}

} // namespace
